import {useNavigation} from '@react-navigation/native';
import {when} from 'mobx';
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {FocusTrap} from '@/components/dialogs/sheetLayer/FocusTrap';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {Button} from '@/components/molecules/Button';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {DEFAULT_STANDUP_REMINDER_MINUTES} from '@/constants/sitStandConstants';
import {phone} from '@/platform/phone';
import {Analytics} from '@/services/analytics/Analytics';
import {closePage} from '@/services/navigation/navigationUtils';
import type {SitStandUiState} from '@/stores/sitStand/SitStandEngine';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

/** ms on their feet after which nobody needs to be reminded any more. */
const ENOUGH_ACTIVITY = 30_000;

/** Somebody who has walked without the phone is known by the time of sitting, which has begun anew. */
const isOutdated = (
  {state, activeTimerMs, sittingTimerMs, reminder}: SitStandUiState,
  firstSittingTimerMs: number,
): boolean =>
  !reminder.visible ||
  (state === 'ACTIVE' && activeTimerMs >= ENOUGH_ACTIVITY) ||
  sittingTimerMs === 0 ||
  sittingTimerMs < firstSittingTimerMs;

/** Reminds a user who has been sitting for long to stand up, and goes with the reminder. */
export const StandupReminderModal = withStores(function StandupReminderModal({
  store: {sitStandStore},
}: StoreProps) {
  const navigation = useNavigation();
  const bottom = useBottomInset();
  const {triggerMinutes = DEFAULT_STANDUP_REMINDER_MINUTES} = sitStandStore.reminder;
  const hasHomeIndicator = phone.os === 'ios' && bottom > 0;

  useEffect(() => {
    let stopWatching = () => {};
    // First of all, because an outdated reminder goes at once.
    const stopListening = navigation.addListener('beforeRemove', () => {
      stopWatching();
      void Analytics.sendEvent(AnalyticEvents.kindra_inactivity_alert_dismissed);
      if (sitStandStore.reminder.visible) {
        sitStandStore.dismissReminder();
      }
    });
    const {sittingTimerMs} = sitStandStore.uiState;
    stopWatching = when(
      () => isOutdated(sitStandStore.uiState, sittingTimerMs),
      () => {
        sitStandStore.dismissStandupReminderResetSittingTimer();
        // A notification may have opened a page above.
        closePage(navigation);
      },
    );
    return () => {
      stopWatching();
      stopListening();
    };
  }, [sitStandStore, navigation]);

  return (
    <FocusTrap style={styles.screen}>
      <View style={[styles.sheet, {paddingBottom: Math.max(bottom, 8)}]}>
        <Text accessibilityRole="header" isNotTranslated style={styles.text}>
          {`You’ve been idle for more than ${triggerMinutes} minutes! Time to walk for a bit.`}
        </Text>
        <Button
          btnStyle={styles.button}
          customButtonColor={colors.white}
          accessibilityLabel="Dismiss and reset sitting timer"
          isNotTranslated
          mode="secondary"
          onPress={sitStandStore.acknowledgeStandupReminder}
          triggerAnalytics={false}
        >
          Dismiss
        </Button>
        {!hasHomeIndicator && <View style={styles.indicator} />}
      </View>
    </FocusTrap>
  );
});

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colors.transparent_twenty_percent},
  sheet: {
    gap: 24,
    paddingTop: 32,
    paddingHorizontal: 24,
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    backgroundColor: colors.white,
  },
  text: {...typography.subtitle.DarkSemiBold, textAlign: 'center'},
  button: {borderWidth: 1, borderColor: colors.light_grey4},
  indicator: {
    alignSelf: 'center',
    width: 134,
    height: 5,
    borderRadius: 3,
    backgroundColor: colors.grey_light1,
  },
});
