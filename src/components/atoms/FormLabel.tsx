import {StyleSheet} from 'react-native';
import {typography} from '@/theme/typography';
import {LinkText} from './LinkText';

interface FormLabelProps {
  label?: string | null;
  /** The field has the focus or shows an error. */
  isFocused?: boolean;
}

export function FormLabel({label, isFocused = false}: FormLabelProps) {
  if (!label) {
    return null;
  }
  return (
    <LinkText isNotTranslated style={[styles.label, isFocused && typography.body_small.DarkMedium]}>
      {label}
    </LinkText>
  );
}

const styles = StyleSheet.create({
  label: {...typography.body_small.GreyMedium, letterSpacing: 0.05, marginBottom: 4},
});
