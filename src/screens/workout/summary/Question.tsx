/*
 * Draws one question of the workout summary: a title, a slider from 0 to 10 and a label under each
 * end. It keeps no answer itself. The slider reports through `setStart` and `onChange`, and the
 * parent hands back only `isDragging`.
 */
import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {CARD_WIDTH} from '@/constants/appConstants';
import type {TextKey} from '@/i18n/i18n';
import {useTranslation} from '@/i18n/useTranslation';
import {typography} from '@/theme/typography';
import {Slider} from './Slider';

const LOWEST_ANSWER = 0;
const HIGHEST_ANSWER = 10;
/**
 * Exported because the parent's unanswered state must begin with the same number as the slider. On
 * the scale from 0 to 10 it puts the thumb at (5 - 0) / (10 - 0), the middle.
 */
export const FIRST_ANSWER = 5;

interface QuestionProps {
  title: TextKey;
  /** What the lowest and the highest answer mean. */
  labelLeft: TextKey;
  labelRight: TextKey;
  /** The user has touched the slider. */
  isDragging: boolean;
  setStart: () => void;
  onChange: (answer: number) => void;
  testIDTitle: string;
  testIDSlider: string;
  testIDLabelLeft: string;
  testIDLabelRight: string;
}

export function Question({
  title,
  labelLeft,
  labelRight,
  isDragging,
  setStart,
  onChange,
  testIDTitle,
  testIDSlider,
  testIDLabelLeft,
  testIDLabelRight,
}: QuestionProps) {
  // `Text` takes the key as it is, but the slider's accessibility label is a plain string and has
  // to be translated here.
  const {t} = useTranslation();
  return (
    <View style={styles.question}>
      <Text style={styles.title} testID={testIDTitle}>
        {title}
      </Text>
      <Slider
        accessibilityLabel={t(title)}
        isDragging={isDragging}
        max={HIGHEST_ANSWER}
        min={LOWEST_ANSWER}
        onChange={onChange}
        setStart={setStart}
        sliderLength={CARD_WIDTH}
        testID={testIDSlider}
        value={FIRST_ANSWER}
      />
      <View style={styles.labels}>
        <Text style={styles.label} testID={testIDLabelLeft}>
          {labelLeft}
        </Text>
        <Text style={[styles.label, styles.right]} testID={testIDLabelRight}>
          {labelRight}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  question: {paddingVertical: 16, paddingHorizontal: 24},
  title: {...typography.body_large.DarkSemiBold, marginBottom: 8, textAlign: 'center'},
  labels: {flexDirection: 'row', justifyContent: 'space-between', gap: 16},
  label: {...typography.caption.DarkGreyMedium, flexShrink: 1},
  right: {textAlign: 'right'},
});
