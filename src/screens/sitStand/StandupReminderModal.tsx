import {useNavigation} from '@react-navigation/native';
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

const DEFAULT_STANDUP_REMINDER_MINUTES = 30;

/** Reminds a user who has been sitting for long to stand up. */
export const StandupReminderModal = withStores(function StandupReminderModal({store}: StoreProps) {
  const {goBack} = useNavigation();
  const {bottom} = useSafeAreaInsets();
  const {reminder, dismissReminder} = store.sitStandStore;

  useEffect(() => {
    if (!reminder.visible) {
      goBack();
    }
  }, [reminder.visible, goBack]);

  return (
    <View style={styles.screen}>
      <View style={[styles.sheet, {paddingBottom: Math.max(bottom, 8) + 16}]}>
        <SvgView svg={<icons.StandupZuzReminderCircle />} />
        <Text isNotTranslated style={styles.text}>
          {`You’ve been idle for more than ${reminder.triggerMinutes ?? DEFAULT_STANDUP_REMINDER_MINUTES} minutes! Time to walk for a bit.`}
        </Text>
        <Button isNotTranslated mode="secondary" onPress={dismissReminder}>
          Dismiss
        </Button>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    justifyContent: 'flex-end',
    backgroundColor: colors.transparent_twenty_percent,
  },
  sheet: {
    alignItems: 'center',
    gap: 24,
    padding: 24,
    borderTopLeftRadius: 32,
    borderTopRightRadius: 32,
    backgroundColor: colors.white,
  },
  text: {...typography.subtitle.DarkSemiBold, textAlign: 'center'},
});
