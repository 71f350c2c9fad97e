import {useEffect, useEffectEvent} from 'react';
import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {Dialog} from '@/components/dialogs/Dialog';
import {Modal, type SheetControl} from '@/components/dialogs/modal/Modal';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {automationIDs} from '@/constants/automationIDs';
import {LogSeverity} from '@/constants/logVocabulary';
import type {ExerciseRecord} from '@/database/playlistSchemas';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {getFileExtension} from '@/utils/texts';
import {logCorruptedAsset, type PlanPlace} from './logCorruptedAsset';

interface ErrorAssetProps extends SheetControl, PlanPlace {
  /** The button, or a tap beside the sheet. The owner hides the sheet. */
  onClose: () => void;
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
  const logExercise = useEffectEvent(() => {
    if (exercise) {
      const {id, code, assets} = exercise;
      const asset = assets ? {type: getFileExtension(assets.shadow), link: assets.shadow} : {};
      const place = {carePlan, currentBlock, playlist};
      logCorruptedAsset(LogSeverity.ERROR, place, {id, name: code}, asset);
    }
  });
  useEffect(() => {
    if (sheet.isVisible) {
      logExercise();
    }
  }, [sheet.isVisible]);

  return (
    <Modal {...sheet} displayName="ErrorAssetDialog" onClose={onClose}>
      <Dialog containerStyle={styles.dialog} hideClose>
        <SvgView svg={<icons.IconVelmoError />} testID={automationIDs.unableLoadAssetDialogImg} />
        <Text
          accessibilityRole="header"
          style={styles.title}
          testID={automationIDs.unableLoadAssetDialogTitle}
        >
          unable_load_asset
        </Text>
        <Text style={styles.subtitle} testID={automationIDs.unableLoadAssetDialogSubtitle}>
          please_skip_exercise
        </Text>
        <View style={styles.separator} />
        <Button
          mode="secondary"
          onPress={onClose}
          style={styles.button}
          testID={automationIDs.unableLoadAssetDialogButtonOne}
          triggerAnalytics={false}
        >
          skip_exercise
        </Button>
      </Dialog>
    </Modal>
  );
}

const styles = StyleSheet.create({
  dialog: {alignItems: 'flex-start', paddingTop: 24, paddingHorizontal: 24},
  title: {...typography.title.DarkSemiBold, marginTop: 16},
  subtitle: {...typography.body_medium.DarkGreyMedium, marginTop: 8},
  separator: {
    alignSelf: 'stretch',
    height: 1,
    marginVertical: 24,
    marginHorizontal: -24,
    backgroundColor: colors.athens_grey,
  },
  button: {alignSelf: 'stretch'},
});
