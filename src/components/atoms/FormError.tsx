import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {announce} from '@/platform/announce';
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
  useEffect(() => {
    if (error && !isGreyError) {
      announce(error);
    }
  }, [error, isGreyError]);

  if (!error) {
    return null;
  }
  return (
    <View {...(!isGreyError && {accessibilityLiveRegion: 'polite', role: 'alert'})}>
      <LinkText
        isNotTranslated
        style={[styles.error, isGreyError && styles.grey]}
        testID={accessibilityLabel}
      >
        {error}
      </LinkText>
    </View>
  );
}

const styles = StyleSheet.create({
  error: {...typography.caption.RedFormMedium, marginTop: 4},
  grey: {color: colors.body1Text},
});
