export {
  useRestartPhoneDialogConnectFlow,
  useSensorNotConnectedDialogConnectFlow,
  useStillCantConnectDialogConnectFlow,
} from '@/screens/connection/failure/connectFlowDialogs';
export {useBleErrorDialogs} from '@/screens/connection/permissions/useBleErrorDialogs';
