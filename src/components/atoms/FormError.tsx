import {StyleSheet} from 'react-native';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {LinkText} from './LinkText';

interface FormErrorProps {
  error?: string | null;
  /** Test identifier of the message. */
  accessibilityLabel?: string;
  isGreyError?: boolean;
}

export function FormError({error, accessibilityLabel, isGreyError = false}: FormErrorProps) {
  if (!error) {
    return null;
  }
  return (
    <LinkText
      isNotTranslated
      style={[styles.error, isGreyError && styles.grey]}
      testID={accessibilityLabel}
    >
      {error}
    </LinkText>
  );
}

const styles = StyleSheet.create({
  error: {...typography.caption.RedFormMedium, marginTop: 4},
  grey: {color: colors.body1Text},
});
