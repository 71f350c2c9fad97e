import {useCallback, useEffect, useEffectEvent, useMemo, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {Dialog} from '@/components/dialogs/Dialog';
import {Modal} from '@/components/dialogs/modal/Modal';
import {useDialog} from '@/components/dialogs/useDialog';
import {AnalyticProperties} from '@/constants/analyticProperties';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {INFO_POPUPS_STATES} from '@/constants/statsConstants';
import type {TextKey} from '@/i18n/i18n';
import {Analytics} from '@/services/analytics/Analytics';
import {typography} from '@/theme/typography';
import {mapValues} from '@/utils/mapValues';
import {StatsCardsOrder} from './statsCards';

export type InfoPopupState = (typeof INFO_POPUPS_STATES)[keyof typeof INFO_POPUPS_STATES];

interface InfoText {
  isVisible: boolean;
  title?: TextKey;
  text?: TextKey;
  subtitle?: TextKey;
  subtext?: TextKey;
}

/** The card that each explanation is reported for. */
const explainedCards = new Map<InfoPopupState, keyof typeof StatsCardsOrder>([
  [INFO_POPUPS_STATES.DAILY_VIBRATIONS, 'vibrations_daily'],
  [INFO_POPUPS_STATES.DAILY_GOAL, 'uptime_daily'],
  [INFO_POPUPS_STATES.SLOUCH, 'upright_vs_slouch'],
  [INFO_POPUPS_STATES.IMPROVEMENT, 'upright_improvement'],
  [INFO_POPUPS_STATES.DAILY_AVARAGE, 'daily_avg_last_7d'],
  [INFO_POPUPS_STATES.MOVING_VS_IDLE, 'idle_vs_moving'],
  [INFO_POPUPS_STATES.MOVEMENT_AVERAGE, 'movement_average'],
  [INFO_POPUPS_STATES.MOVEMENT_IMPROVEMENT, 'movement_improvement'],
]);

/** Opens the explanation of one card each. */
export type Explanations = Readonly<Record<keyof typeof INFO_POPUPS_STATES, () => void>>;

/** The sheet that explains a card. */
export function useInfoPopup() {
  const {isVisible, sheet, show, hide} = useDialog();
  // Stays while the sheet slides out.
  const [shownState, setShownState] = useState<InfoPopupState>(INFO_POPUPS_STATES.INITIAL);
  const {title, text, subtitle, subtext}: InfoText = shownState;

  const toggleInfoPopup = useCallback((state: InfoPopupState): void => {
    if (!state.isVisible) {
      void hide();
      return;
    }
    setShownState(state);
    show();
  }, []);

  const report = useEffectEvent(() => {
    const card = explainedCards.get(shownState);
    if (card) {
      void Analytics.sendEvent(AnalyticEvents.card_info_tapped, {
        [AnalyticProperties.cardName]: card,
        [AnalyticProperties.cardOrder]: StatsCardsOrder[card],
      });
    }
  });
  // Reported here and not with the tap, so that a double tap counts once.
  useEffect(() => {
    if (isVisible) {
      report();
    }
  }, [isVisible]);

  // The same functions at every drawing: cards are drawn again only for new figures.
  const explain: Explanations = useMemo(
    () => mapValues(INFO_POPUPS_STATES, state => () => toggleInfoPopup(state)),
    [toggleInfoPopup],
  );
  const close = explain.INITIAL;

  const infoPopup = (
    <Modal {...sheet} displayName="StatsInfoModal" onClose={close}>
      <Dialog onClose={close}>
        <View style={styles.texts}>
          {title && (
            <Text accessibilityRole="header" style={typography.title.DarkSemiBold}>
              {title}
            </Text>
          )}
          {text && <Text style={typography.body_medium.DarkGreyMedium}>{text}</Text>}
          {subtitle && <Text style={styles.subtitle}>{subtitle}</Text>}
          {subtext && <Text style={typography.body_medium.DarkGreyMedium}>{subtext}</Text>}
        </View>
      </Dialog>
    </Modal>
  );
  return {infoPopup, toggleInfoPopup, explain};
}

const styles = StyleSheet.create({
  texts: {alignSelf: 'stretch', gap: 12, paddingHorizontal: 24, paddingBottom: 8},
  subtitle: {...typography.body_large.DarkSemiBold, marginTop: 8},
});
