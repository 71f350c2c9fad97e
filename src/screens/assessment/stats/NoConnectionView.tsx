import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

export const NoConnectionView = ({isOffline}: {isOffline: boolean}) => (
  <View accessibilityRole="alert" style={styles.page}>
    <SvgView
      svg={isOffline ? <icons.IconNoInternetConnection /> : <icons.IconNoServerConnection />}
    />
    <Text style={styles.title}>
      {isOffline ? 'no_internet_connection' : 'server_not_reachable_title'}
    </Text>
    {!isOffline && <Text style={styles.subtitle}>server_not_reachable_subtitle</Text>}
  </View>
);

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 48,
    backgroundColor: colors.grey_shade1,
  },
  title: {...typography.title.DarkSemiBold, marginTop: 24, textAlign: 'center'},
  subtitle: {...typography.body_large.DarkGreyRegular, marginTop: 12, textAlign: 'center'},
});
