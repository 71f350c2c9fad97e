import {memo} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';
import {LinkText} from '@/components/atoms/LinkText';
import {Loader} from '@/components/atoms/Loader';
import {OverlayModal} from '@/components/atoms/OverlayModal';
import {useControlName} from '@/components/common/useControlName';
import {IS_KINDRA} from '@/constants/appConstants';
import type {KeyOrText} from '@/i18n/i18n';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

interface BlockingLoaderProps {
  visible?: boolean;
  isTransparent?: boolean;
  darkMode?: boolean;
  text?: string;
  textIsNotTranslated?: boolean;
}

/** Blocks the screen while something runs. */
export const BlockingLoader = memo(function BlockingLoader({
  visible = false,
  isTransparent = true,
  darkMode = false,
  text,
  textIsNotTranslated,
}: BlockingLoaderProps & KeyOrText<'text', 'textIsNotTranslated'>) {
  const label = useControlName('loading');
  const isDark = isTransparent && darkMode;
  return (
    <OverlayModal label={label} darkMode={isDark} transparent={isTransparent} visible={visible}>
      <View style={styles.column}>
        {IS_KINDRA ? (
          <ActivityIndicator accessibilityLabel={label} color={colors.primary} size="large" />
        ) : (
          <Loader darkMode={isDark} />
        )}
        {!!text && (
          <LinkText
            isNotTranslated={textIsNotTranslated}
            style={[styles.text, darkMode ? styles.lightText : styles.darkText]}
          >
            {text}
          </LinkText>
        )}
      </View>
    </OverlayModal>
  );
});

const styles = StyleSheet.create({
  column: {alignItems: 'center', paddingHorizontal: 24},
  text: {marginTop: 12, textAlign: 'center'},
  lightText: typography.body_medium.WhiteMedium,
  darkText: typography.body_medium.BlackMedium,
});
