import {type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {colors} from '@/theme/colors';
import {LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import type {AssessmentDialogOption} from './AssessmentDialogOption';

interface RecordingStoppedDialogProps {
  dialogTitle: string;
  dialogSubtitle: string;
  leftOption: AssessmentDialogOption;
  centerOption: AssessmentDialogOption;
  rightOption: AssessmentDialogOption;
  instruction: AssessmentDialogOption;
  onLeft?: () => void;
  onCenter?: () => void;
  onRight?: () => void;
  onInstructions?: () => void;
}

/** What to do after a recording was stopped, in white on the large dark sheet. */
export function RecordingStoppedDialog({
  dialogTitle,
  dialogSubtitle,
  leftOption,
  centerOption,
  rightOption,
  instruction,
  onLeft,
  onCenter,
  onRight,
  onInstructions,
}: RecordingStoppedDialogProps) {
  return (
    <View style={styles.content}>
      <View>
        <Text accessibilityRole="header" isNotTranslated style={styles.title}>
          {dialogTitle}
        </Text>
        <Text isNotTranslated style={styles.subtitle}>
          {dialogSubtitle}
        </Text>
      </View>
      <View style={styles.choices}>
        <Choice onPress={onLeft} option={leftOption} />
        <Choice onPress={onCenter} option={centerOption} style={styles.center} />
        <Choice onPress={onRight} option={rightOption} style={styles.reversed} />
      </View>
      <Choice onPress={onInstructions} option={instruction} />
    </View>
  );
}

interface ChoiceProps {
  option: AssessmentDialogOption;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

const Choice = ({option: {svg: Picture, text}, onPress, style}: ChoiceProps) => (
  <TouchableOpacity accessibilityRole="button" onPress={onPress} style={[styles.choice, style]}>
    <SvgView svg={<Picture stroke={colors.white} />} />
    <Text isNotTranslated maxFontSizeMultiplier={LABEL_SIZE_LIMIT} style={styles.choiceText}>
      {text}
    </Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    // Below the highest point of the sheet's arc.
    paddingTop: 48,
    paddingBottom: 12,
    paddingHorizontal: 24,
  },
  title: {...typography.title.WhiteSemiBold, textAlign: 'center'},
  subtitle: {...typography.body_medium.WhiteRegular, marginTop: 4, textAlign: 'center'},
  choices: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
  },
  choice: {
    flexDirection: 'row',
    flexShrink: 1,
    alignItems: 'center',
    gap: 8,
    paddingVertical: 8,
  },
  choiceText: {...typography.body_large.WhiteSemiBold, flexShrink: 1, textAlign: 'center'},
  center: {flexDirection: 'column'},
  reversed: {flexDirection: 'row-reverse'},
});
