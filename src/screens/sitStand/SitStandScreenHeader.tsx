import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {Text} from '@/components/common/Text';
import {useTranslation} from '@/i18n/useTranslation';
import {useStore} from '@/stores/useStore';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {type DayId, getStartOfDay, parseDate, wasItThisDay} from '@/utils/dateUtils';
import {getFormat} from '@/utils/languages';

/** The day whose sitting is shown. For screens that observe the stores. */
export function SitStandScreenHeader({date = getStartOfDay()}: {date?: DayId}) {
  const {top} = useSafeAreaInsets();
  const {language} = useStore();
  const {t} = useTranslation();
  const day = wasItThisDay(date) ? t('today') : parseDate(date, 'EEEE', language);
  return (
    <View style={[styles.header, {paddingTop: top + 12}]}>
      <Text accessibilityRole="header" isNotTranslated style={styles.date}>
        {`${day}, ${parseDate(date, getFormat(language), language)}`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {paddingBottom: 12, paddingHorizontal: 24, backgroundColor: colors.white},
  date: {...typography.body_large.DarkSemiBold, textAlign: 'center'},
});
