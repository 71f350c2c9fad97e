export {useCountryDialog} from '@/components/dialogs/useCountryDialog';
export {useDfuChargeSensorDialog} from '@/components/dialogs/useDfuChargeSensorDialog';
export {useLanguageConfirmationDialog} from '@/components/dialogs/useLanguageConfirmationDialog';
export {useLanguageDialog} from '@/components/dialogs/useLanguageDialog';
export {useManageSubscriptionDialog} from '@/components/dialogs/useManageSubscriptionDialog';
export {useSomethingWentWrongDialog} from '@/components/dialogs/useSomethingWentWrongDialog';
export {useBatteryDialog} from '@/hooks/useBatteryDialog';
export {useLoading} from '@/hooks/useLoading';
export {useConsentDialog} from '@/screens/auth/consent/useConsentDialog';
export {
  useRestartPhoneDialogProps,
  useSensorNotConnectedDialog,
  useStillCantConnectDialog,
} from '@/screens/connection/failure/exerciseDialogs';
export {usePlaylistDialog} from '@/screens/playlist/usePlaylistDialog';
export {useWhatIsUptime} from '@/screens/posture/dialogs/WhatIsUptime';
