import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';
import {IconStopwatch} from '../../drawings/icons';

const SIZE = 54;

/** How many minutes the assessment takes, on the face of a stopwatch. */
export const DurationStopwatch = ({assessmentDuration}: {assessmentDuration: string}) => (
  <View style={styles.row}>
    <View>
      <SvgView
        svg={<IconStopwatch height={SIZE} width={SIZE} />}
        testID={vexaAutomationIDs.stopWatchIcon}
      />
      <View style={styles.face}>
        <Text
          isNotTranslated
          maxFontSizeMultiplier={LABEL_SIZE_LIMIT}
          style={styles.minutes}
          testID={vexaAutomationIDs.stopWatchDurationMin}
        >
          {assessmentDuration}
        </Text>
        <Text
          isNotTranslated
          maxFontSizeMultiplier={LABEL_SIZE_LIMIT}
          style={styles.unit}
          testID={vexaAutomationIDs.stopWatchMinText}
        >
          min
        </Text>
      </View>
    </View>
    <Text
      isNotTranslated
      style={typography.body_medium.DarkSemiBold}
      testID={vexaAutomationIDs.assessmentDurationText}
    >
      {'Assessment\nduration'}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12},
  // The face lies below the knob.
  face: {...StyleSheet.absoluteFill, top: 8, alignItems: 'center', justifyContent: 'center'},
  minutes: {...typography.caption.WhiteSemiBold, lineHeight: 13},
  unit: {...typography.extra_small.WhiteSemiBold, lineHeight: 10},
});
