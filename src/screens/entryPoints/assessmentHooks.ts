export {useExerciseInstructionDialog} from '@/assessment/hooks/useExerciseInstructionDialog';
export {useReplayAnimation} from '@/assessment/hooks/useReplayAnimation';
export {useVexaNetworkState} from '@/assessment/hooks/useVexaNetworkState';
export {useVexaTimer} from '@/assessment/hooks/useVexaTimer';
export {useAppState as useVexaAppState} from '@/hooks/useAppState';
export {useBackHandler} from '@/hooks/useBackHandler';
