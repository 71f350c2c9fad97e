import {type ReactNode, useEffect, useState} from 'react';
import type {LayoutChangeEvent} from 'react-native';
import {StyleSheet} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {Text} from '@/components/common/Text';
import {IS_KINDRA, SCREEN_HEIGHT} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import type {TextKey, TranslationOptions} from '@/i18n/i18n';
import {useTranslation} from '@/i18n/useTranslation';
import {Analytics} from '@/services/analytics/Analytics';
import {typography} from '@/theme/typography';
import {CornerCat} from './CornerCat';
import {FormPage} from './FormPage';
import {LogoWithQaSwitch} from './LogoWithQaSwitch';

interface AuthTemplateProps {
  title: TextKey;
  description: TextKey;
  /** Where a code was sent. */
  descriptionOptions?: TranslationOptions;
  children: ReactNode;
  footer?: ReactNode;
}

/** The layout of the phone-number and verification-code pages. */
export function AuthTemplate({
  title,
  description,
  descriptionOptions,
  children,
  footer,
}: AuthTemplateProps) {
  const {t} = useTranslation();
  const {top} = useSafeAreaInsets();
  const [roomBelow, setRoomBelow] = useState(SCREEN_HEIGHT);

  useEffect(() => {
    void Analytics.registerVisitor();
  }, []);

  const measureRoom = ({nativeEvent: {layout}}: LayoutChangeEvent) =>
    setRoomBelow(room => Math.min(room, SCREEN_HEIGHT - top - layout.y - layout.height));

  return (
    <FormPage
      background={IS_KINDRA && <CornerCat room={roomBelow} />}
      footer={footer}
      onContentLayout={measureRoom}
      // The other brand has a header there.
      style={IS_KINDRA && {paddingTop: top}}
    >
      {IS_KINDRA && <LogoWithQaSwitch />}
      <Text accessibilityRole="header" style={styles.title} testID={automationIDs.authTitle}>
        {title}
      </Text>
      <Text
        isNotTranslated
        isPII={descriptionOptions !== undefined}
        style={styles.description}
        testID={automationIDs.authDescription}
      >
        {t(description, descriptionOptions)}
      </Text>
      {children}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  title: typography.title.DarkSemiBold,
  description: {...typography.body_medium.DarkGreyMedium, marginTop: 8},
});
