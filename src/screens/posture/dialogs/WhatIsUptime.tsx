/*
 * Fills the shared InfoDialog with the uptime texts and picture, and offers a hook that keeps its
 * visibility. The texts are passed as keys.
 */
import {InfoDialog} from '@/components/dialogs/InfoDialog';
import type {SheetControl} from '@/components/dialogs/modal/Modal';
import {useDialog} from '@/components/dialogs/useDialog';
import {icons} from '@/components/icons/icons';
import {colors} from '@/theme/colors';

/** Explains what counts for the daily goal. */
export const WhatIsUptime = (props: SheetControl & {onClose: () => void}) => (
  <InfoDialog
    {...props}
    description="uptime_description"
    displayName="WhatIsUptime"
    title="uptime_title"
  >
    <icons.UptimeInfoImage fill={colors.primary} />
  </InfoDialog>
);

/**
 * Gives a screen the same three things as the other dialog hooks; the screen renders dialog and
 * opens it with toggleDialog.
 */
export function useWhatIsUptime() {
  const {isVisible, sheet, toggle} = useDialog();
  const dialog = <WhatIsUptime {...sheet} onClose={() => toggle(false)} />;
  return {isModalVisible: isVisible, toggleDialog: toggle, dialog};
}
