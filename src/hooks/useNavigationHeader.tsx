import type {NavigationProp, ParamListBase} from '@react-navigation/native';
import type {StackNavigationOptions} from '@react-navigation/stack';
import {useLayoutEffect} from 'react';
import type {StyleProp, TextStyle} from 'react-native';
import {HeaderLeft, type HeaderLeftProps} from '@/components/molecules/HeaderLeft';
import {HeaderRight} from '@/components/molecules/HeaderRight';
import {HeaderTitle} from '@/components/molecules/HeaderTitle';
import type {KeyOrText} from '@/i18n/i18n';
import {typography} from '@/theme/typography';
import {useNewest} from '@/utils/useNewest';

interface NavigationHeaderOptions
  extends Pick<HeaderLeftProps, 'customIconLeft' | 'showLeftHeader'> {
  /** Off hides the header. */
  enabled?: boolean;
  navigation?: Pick<NavigationProp<ParamListBase>, 'goBack' | 'setOptions'>;
  /** A catalogue key, or a text when `isTitleTranslated` is set. */
  title?: string;
  isTitleTranslated?: boolean;
  headerTitleStyle?: StyleProp<TextStyle>;
  /** False takes the way back away. */
  hasBack?: boolean;
  /** In place of going back. */
  backTap?: () => void;
  /** Adds a help button. */
  infoTap?: () => void;
}

/** The header that a screen gives itself: the way back, a title and perhaps help. */
export function useNavigationHeader({
  enabled = true,
  navigation,
  title,
  isTitleTranslated = false,
  headerTitleStyle,
  hasBack = true,
  backTap,
  infoTap,
  showLeftHeader,
  customIconLeft,
}: NavigationHeaderOptions & KeyOrText<'title', 'isTitleTranslated'>): void {
  const newest = useNewest({backTap: backTap ?? navigation?.goBack, infoTap});
  const hasInfo = infoTap !== undefined;
  useLayoutEffect(() => {
    const options: StackNavigationOptions = enabled
      ? {
          headerShadowVisible: false,
          headerTitleAlign: 'center',
          headerLeft: ({canGoBack}) =>
            hasBack && (
              <HeaderLeft
                canGoBack={canGoBack}
                customIconLeft={customIconLeft}
                onTap={() => newest.current.backTap?.()}
                showLeftHeader={showLeftHeader}
              />
            ),
          headerTitle: () => (
            <HeaderTitle
              isTitleTranslated={isTitleTranslated}
              style={[typography.body_medium.DarkGreySemiBold, headerTitleStyle]}
              title={title}
            />
          ),
          headerRight: hasInfo
            ? () => <HeaderRight onTap={() => newest.current.infoTap?.()} />
            : undefined,
        }
      : {headerShown: false};
    navigation?.setOptions(options);
  }, [
    enabled,
    navigation,
    title,
    isTitleTranslated,
    headerTitleStyle,
    hasBack,
    hasInfo,
    showLeftHeader,
    customIconLeft,
  ]);
}
