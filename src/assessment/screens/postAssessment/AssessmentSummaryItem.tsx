import {StyleSheet} from 'react-native';
import {ComposedSvg} from '@/components/common/ComposedSvg';
import type {Drawing} from '@/components/icons/Drawing';
import {colors} from '@/theme/colors';
import {IndicatorPlacementType, Status} from '../../constants/vocabulary';
import {
  IconCheckGreen,
  IconExRed,
  IconUnavailableSkipped,
  IconUnavailableSuccessful,
  IconUnavailableUnsuccessful,
} from '../../drawings/icons';

interface AssessmentSummaryItemProps {
  isSkipped: boolean;
  status: Status;
  /** The address of the set's picture. */
  icon?: string;
}

interface Look {
  Badge?: Drawing;
  borderColor: string;
  Placeholder: Drawing;
}

const skipped: Look = {borderColor: colors.athens_grey, Placeholder: IconUnavailableSkipped};
const successful: Look = {
  Badge: IconCheckGreen,
  borderColor: colors.correct,
  Placeholder: IconUnavailableSuccessful,
};
const unsuccessful: Look = {
  Badge: IconExRed,
  borderColor: colors.wrong,
  Placeholder: IconUnavailableUnsuccessful,
};

/** One set of a test. */
export function AssessmentSummaryItem({isSkipped, status, icon = ''}: AssessmentSummaryItemProps) {
  const judged = status === Status.SUCCESSFUL ? successful : unsuccessful;
  const {Badge, borderColor, Placeholder} = isSkipped ? skipped : judged;
  return (
    <ComposedSvg
      borderStyle={[styles.border, {borderColor}]}
      indicatorPlacement={IndicatorPlacementType.TOP_RIGHT}
      mainAssetPlaceholder={<Placeholder height={SIZE} width={SIZE} />}
      mainSvg={icon}
      mainSvgContainerStyle={styles.picture}
      mainSvgStyle={isSkipped && styles.faded}
      secondSvg={Badge && <Badge height={16} width={16} />}
      svgProps={{width: SIZE, height: SIZE}}
      withOverlay={isSkipped}
    />
  );
}

const SIZE = 48;

const styles = StyleSheet.create({
  border: {borderWidth: 2},
  picture: {width: SIZE, height: SIZE},
  faded: {opacity: 0.5},
});
