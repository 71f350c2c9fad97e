import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {VexaActionButton} from '@/components/common/VexaActionButton';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {calcWidth, percentHeight, percentWidth} from '@/utils/sizeUtils';
import type {AssessmentDialogOption} from './AssessmentDialogOption';

interface SmallAssessmentDialogProps {
  dialogTitle: string;
  leftOption: Pick<AssessmentDialogOption, 'text'>;
  rightOption: Pick<AssessmentDialogOption, 'text'>;
  onLeft?: () => void;
  onRight?: () => void;
}

/** A question with two answers, in white on the small dark sheet. */
export function SmallAssessmentDialog({
  dialogTitle,
  leftOption,
  rightOption,
  onLeft,
  onRight,
}: SmallAssessmentDialogProps) {
  return (
    <View style={styles.content}>
      <View style={styles.titleBox}>
        <Text accessibilityRole="header" isNotTranslated style={styles.title}>
          {dialogTitle}
        </Text>
      </View>
      <View style={styles.options}>
        <VexaActionButton
          buttonContainerStyle={[styles.option, styles.left]}
          buttonText={leftOption.text}
          buttonTextStyle={typography.body_large.WhiteSemiBold}
          onPress={() => onLeft?.()}
        />
        <VexaActionButton
          buttonContainerStyle={[styles.option, styles.right]}
          buttonText={rightOption.text}
          buttonTextStyle={typography.body_large.WhiteSemiBold}
          onPress={() => onRight?.()}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    alignSelf: 'center',
    width: percentWidth(90),
    paddingTop: percentHeight(5),
    paddingBottom: 24,
  },
  titleBox: {minHeight: calcWidth(117), justifyContent: 'center'},
  title: {...typography.subtitle.WhiteSemiBold, textAlign: 'center'},
  options: {flexDirection: 'row', justifyContent: 'space-evenly', gap: 12, marginTop: 8},
  option: {flexShrink: 1, minWidth: percentWidth(33.3)},
  left: {backgroundColor: colors.white_30_opacity},
  right: {backgroundColor: colors.primary},
});
