import {StyleSheet} from 'react-native';
import {LiveRegion} from '@/components/common/LiveRegion';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {IS_ORVELLO} from '@/constants/appConstants';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {calcHeight} from '@/utils/sizeUtils';
import {withOpacity} from '@/utils/withOpacity';

/** At the foot of a page whose settings need the sensor. */
export const NotConnectedMessage = ({disabled}: {disabled: boolean}) =>
  disabled ? (
    <LiveRegion style={styles.banner}>
      <icons.IconSensorConnectErrorDark fill={IS_ORVELLO ? colors.primary : undefined} />
      <Text style={styles.title}>sensor_is_disconnected</Text>
      <Text style={styles.text}>connect_sensor_to_continue</Text>
    </LiveRegion>
  ) : null;

const styles = StyleSheet.create({
  banner: {
    alignItems: 'center',
    justifyContent: 'flex-end',
    // At the foot of the page, or below settings that need all of it.
    marginTop: 'auto',
    minHeight: calcHeight(232),
    paddingTop: 24,
    paddingHorizontal: 24,
    paddingBottom: calcHeight(88),
    backgroundImage: `linear-gradient(${withOpacity(colors.primary, 0)}, ${withOpacity(colors.primary, 0.2)})`,
  },
  title: {...typography.body_large.DarkSemiBold, marginTop: 12, textAlign: 'center'},
  text: {...typography.body_medium.DarkGreyMedium, marginTop: 4, textAlign: 'center'},
});
