import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {useToday} from '@/hooks/useToday';
import {useTranslation} from '@/i18n/useTranslation';
import {useStore} from '@/stores/useStore';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {type DayId, parseDate} from '@/utils/dateUtils';
import {getFormat} from '@/utils/languages';

/** The day whose sitting is shown. For screens that observe the stores. */
export function SitStandScreenHeader({date}: {date?: DayId}) {
  const today = useToday();
  const {language} = useStore();
  const {t} = useTranslation();
  const shown = date ?? today;
  const day = shown === today ? t('today') : parseDate(shown, 'EEEE', language);
  return (
    <View style={styles.header}>
      <Text accessibilityRole="header" isNotTranslated style={styles.date}>
        {`${day}, ${parseDate(shown, getFormat(language), language)}`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {paddingVertical: 12, paddingHorizontal: 24, backgroundColor: colors.white},
  date: typography.body_medium.DarkSemiBold,
});
