/*
 * Draws a title and a text field of several lines, or nothing when `isDisplay` is false. The text
 * is not kept here: each change goes to the parent through `handleMessageChange`, and only the
 * focus is local state.
 */
import {useState} from 'react';
import {StyleSheet, TextInput, View} from 'react-native';
import {Text} from '@/components/common/Text';
import type {TextKey} from '@/i18n/i18n';
import {useTranslation} from '@/i18n/useTranslation';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

interface QuestionTextAnswerProps {
  title: TextKey;
  placeholder: TextKey;
  isDisplay: boolean;
  handleMessageChange: (text: string) => void;
}

/**
 * The field itself stops at this many characters, so the parent's handler needs no check of the
 * length for typed text.
 */
const LONGEST_ANSWER = 600;

/** A question that the user may answer in their own words. */
export function QuestionTextAnswer({
  title,
  placeholder,
  isDisplay,
  handleMessageChange,
}: QuestionTextAnswerProps) {
  // Drives two colours together, that of the border and that of the placeholder.
  const [isFocused, setIsFocused] = useState(false);
  const {t} = useTranslation();
  // This has to stay below the hooks, since React needs the same hooks in the same order on each
  // render. While nothing is drawn, the handler is not called and the parent's message stays as it
  // was.
  if (!isDisplay) {
    return null;
  }
  return (
    <View style={styles.question}>
      <Text style={styles.title}>{title}</Text>
      <TextInput
        accessibilityLabel={t(title)}
        maxLength={LONGEST_ANSWER}
        multiline
        numberOfLines={5}
        onBlur={() => setIsFocused(false)}
        onChangeText={handleMessageChange}
        onFocus={() => setIsFocused(true)}
        placeholder={t(placeholder)}
        placeholderTextColor={isFocused ? colors.blue_corp : colors.slate_grey}
        style={[styles.field, isFocused && styles.focused]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  question: {alignItems: 'center', gap: 12, paddingTop: 16, paddingHorizontal: 24},
  title: {...typography.body_large.DarkSemiBold, textAlign: 'center'},
  field: {
    ...typography.body_medium.DarkRegular,
    width: 298,
    maxWidth: '100%',
    minHeight: 80,
    maxHeight: 145,
    padding: 12,
    borderWidth: 1,
    borderColor: colors.athens_grey,
    borderRadius: 10,
    // The border shows the focus, not the browser.
    outlineStyle: 'solid',
    outlineWidth: 0,
    textAlignVertical: 'top',
  },
  focused: {borderColor: colors.blue_corp},
});
