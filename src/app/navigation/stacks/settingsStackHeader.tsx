import type {RouteProp} from '@react-navigation/native';
import type {StackNavigationOptions} from '@react-navigation/stack';
import {StyleSheet} from 'react-native';
import {IconButton} from '@/components/common/IconButton';
import {IconButtonModes} from '@/components/common/iconButtonModes';
import {Text} from '@/components/common/Text';
import {HeaderLeft} from '@/components/molecules/HeaderLeft';
import {HeaderTitle} from '@/components/molecules/HeaderTitle';
import {IS_KINDRA} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {exists} from '@/i18n/i18n';
import {type Navigator, resetToHome} from '@/services/navigation/navigationUtils';
import type {SettingsStackParams} from '@/services/navigation/routes';
import {MobileDevice} from '@/services/phone/MobileDevice';
import {typography} from '@/theme/typography';
import {flatHeader, horizontalSlide} from '../stackOptions';

interface SettingsPage {
  route: Pick<RouteProp<SettingsStackParams>, 'name'>;
  navigation: Navigator;
}

/** The title of each page is the catalogue text of its route name. */
export function settingsStackHeader({route, navigation}: SettingsPage): StackNavigationOptions {
  const isMenu = route.name === 'Settings';
  return {
    ...flatHeader,
    ...horizontalSlide,
    headerTitleAlign: 'center',
    ...(IS_KINDRA ? kindraHeader(navigation) : orvelloHeader(isMenu)),
    headerRight: isMenu ? () => <AppVersion /> : undefined,
  };
}

const kindraHeader = (navigation: Navigator): StackNavigationOptions => ({
  headerTitle: ({children}) => (
    <HeaderTitle
      isTitleTranslated={!exists(children)}
      style={typography.subtitle.DarkSemiBold}
      testID={`${automationIDs.settingsTitle}_${children}`}
      title={children}
    />
  ),
  headerLeft: ({onPress, canGoBack}) => (
    <IconButton
      mode={IconButtonModes.back_4}
      onPress={() => onBackPress(navigation, onPress, canGoBack)}
      style={styles.back}
    />
  ),
});

const orvelloHeader = (isMenu: boolean): StackNavigationOptions => ({
  headerTitle: ({children}) => (
    <HeaderTitle
      isTitleTranslated={!exists(children)}
      style={isMenu ? typography.subtitle.DarkSemiBold : typography.body_large.DarkGreySemiBold}
      title={children}
    />
  ),
  headerLeft: ({onPress}) => <HeaderLeft onTap={onPress} showLeftHeader />,
});

/** Goes to the main tabs when a link has opened the settings with no page beneath them. */
function onBackPress(
  navigation: Navigator,
  goBack: (() => void) | undefined,
  canGoBack = false,
): void {
  if (goBack && canGoBack) {
    goBack();
  } else {
    resetToHome(navigation);
  }
}

const AppVersion = () => (
  <Text
    isNotTranslated
    maxFontSizeMultiplier={1}
    style={styles.version}
    testID={automationIDs.settingsVersionText}
  >
    {`ver. ${MobileDevice.deviceVersion}`}
  </Text>
);

const styles = StyleSheet.create({
  back: {marginLeft: 20},
  version: {...typography.caption.GreyMedium, marginRight: 16, opacity: 0.7},
});
