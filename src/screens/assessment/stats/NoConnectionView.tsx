import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {TAB_BAR_HEIGHT} from '@/constants/appConstants';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {calcHeight} from '@/utils/sizeUtils';

export function NoConnectionView({isOffline}: {isOffline: boolean}) {
  const Picture = isOffline ? icons.IconNoInternetConnection : icons.IconNoServerConnection;
  return (
    <View accessibilityRole="alert" style={styles.page}>
      <SvgView svg={<Picture height={calcHeight(200)} />} />
      <Text style={styles.title}>
        {isOffline ? 'no_internet_connection' : 'server_not_reachable_title'}
      </Text>
      {!isOffline && <Text style={styles.subtitle}>server_not_reachable_subtitle</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 48,
    // The page's button floats there.
    paddingBottom: TAB_BAR_HEIGHT + calcHeight(56) + 48,
    backgroundColor: colors.grey_shade1,
  },
  title: {...typography.title.DarkSemiBold, marginTop: 24, textAlign: 'center'},
  subtitle: {...typography.body_large.DarkGreyRegular, marginTop: 12, textAlign: 'center'},
});
