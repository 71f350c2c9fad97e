/*
 * Shows a sheet that tells the user an exercise can't be displayed, and logs the asset once per
 * opening. The component doesn't hide itself: the button calls onClose, the owner turns isVisible
 * off, and onModalHide, passed on to Modal with the other sheet props, follows when the sheet has
 * gone. Work that must wait for the sheet belongs in onModalHide.
 */
import {useEffect, useEffectEvent} from 'react';
import {StyleSheet} from 'react-native';
import {Dialog} from '@/components/dialogs/Dialog';
import {DialogMessage} from '@/components/dialogs/DialogMessage';
import {Modal, type SheetControl} from '@/components/dialogs/modal/Modal';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {automationIDs} from '@/constants/automationIDs';
import {LogSeverity} from '@/constants/logVocabulary';
import type {ExerciseRecord} from '@/database/playlistSchemas';
import {getFileExtension} from '@/utils/texts';
import {logCorruptedAsset, type PlanPlace} from './logCorruptedAsset';

interface ErrorAssetProps extends SheetControl, PlanPlace {
  /** The button, or a tap beside the sheet. The owner hides the sheet. */
  onClose: () => void;
  /**
   * Without an exercise the sheet still opens, but nothing is logged.
   */
  exercise?: Pick<ExerciseRecord, 'id' | 'code' | 'assets'>;
}

/** An exercise whose animation can't be shown: the only way on is past it, once the sheet has gone. */
export function ErrorAsset({
  onClose,
  exercise,
  carePlan,
  currentBlock,
  playlist,
  ...sheet
}: ErrorAssetProps) {
  // As an effect event it reads the plan and exercise of the latest render, without making them
  // reasons to log again.
  const logExercise = useEffectEvent(() => {
    if (exercise) {
      const {id, code, assets} = exercise;
      // The type comes from the link's ending, so a link to shadow.json is logged as "json". An
      // exercise without assets gives an empty object.
      const asset = assets ? {type: getFileExtension(assets.shadow), link: assets.shadow} : {};
      const place = {carePlan, currentBlock, playlist};
      logCorruptedAsset(LogSeverity.ERROR, place, {id, name: code}, asset);
    }
  });
  // Visibility is the only dependency: a new render of an open sheet stays silent, and opening it
  // again logs again.
  useEffect(() => {
    if (sheet.isVisible) {
      logExercise();
    }
  }, [sheet.isVisible]);

  return (
    <Modal {...sheet} displayName="ErrorAssetDialog" onClose={onClose}>
      <Dialog containerStyle={styles.dialog} hideClose>
        <DialogMessage
          align="left"
          picture={<icons.IconVelmoError />}
          testIDs={{
            picture: automationIDs.unableLoadAssetDialogImg,
            title: automationIDs.unableLoadAssetDialogTitle,
            text: automationIDs.unableLoadAssetDialogSubtitle,
          }}
          text="please_skip_exercise"
          title="unable_load_asset"
        >
          <Button
            mode="secondary"
            onPress={onClose}
            testID={automationIDs.unableLoadAssetDialogButtonOne}
            triggerAnalytics={false}
          >
            skip_exercise
          </Button>
        </DialogMessage>
      </Dialog>
    </Modal>
  );
}

const styles = StyleSheet.create({dialog: {paddingTop: 24}});
