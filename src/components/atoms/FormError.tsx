import {StyleSheet, View} from 'react-native';
import {LiveRegion} from '@/components/common/LiveRegion';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {LinkText} from './LinkText';

interface FormErrorProps {
  error?: string | null;
  /** Test identifier of the message. */
  accessibilityLabel?: string;
  /** The user is still typing: the screen reader keeps quiet as well. */
  isGreyError?: boolean;
}

export function FormError({error, accessibilityLabel, isGreyError = false}: FormErrorProps) {
  if (!error) {
    return null;
  }
  const Frame = isGreyError ? View : LiveRegion;
  return (
    <Frame role={isGreyError ? undefined : 'alert'}>
      <LinkText
        isNotTranslated
        style={[styles.error, isGreyError && styles.grey]}
        testID={accessibilityLabel}
      >
        {error}
      </LinkText>
    </Frame>
  );
}

const styles = StyleSheet.create({
  error: {...typography.caption.RedFormMedium, marginTop: 4},
  grey: {color: colors.body1Text},
});
