/*
 * Pairs the playlist's sheet with its visibility: the caller renders the returned element and
 * opens or closes it through toggleDialog.
 */
import {useDialog} from '@/components/dialogs/useDialog';
import type {PlaylistState} from '@/stores/carePlan/carePlanTypes';
import type {RootStore} from '@/stores/RootStore';
import {PlaylistDialog} from './PlaylistDialog';

/** The sheet of the open playlist. */
export function usePlaylistDialog(store: RootStore, loadingState: PlaylistState) {
  const {isVisible, sheet, toggle} = useDialog();
  // Closing from within the sheet goes through the same toggle the caller holds.
  const dialog = (
    <PlaylistDialog
      {...sheet}
      loadingState={loadingState}
      onClose={() => toggle(false)}
      store={store}
    />
  );
  return {isModalVisible: isVisible, toggleDialog: toggle, dialog};
}
