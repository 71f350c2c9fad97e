import {useCallback} from 'react';
import {StatusBar} from 'react-native';
import {isOwnPage} from '@/components/webPage/ownPages';
import {settings} from '@/platform/settings';
import {getAnalyticsPrefixForWeb} from '@/services/analytics/programPrefix';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {useStore} from '@/stores/useStore';
import {toKnownProgram} from '@/utils/userUtils';

/** In points; iOS doesn't tell. */
const USUAL_STATUS_BAR_HEIGHT = 24;

/** How much room pages that begin at the top of the screen leave there, in points. */
export const getStatusBarHeight = (): number => StatusBar.currentHeight ?? USUAL_STATUS_BAR_HEIGHT;

/** Puts into the address of a page what the portal wants to know, for screens that observe the stores. */
export function useOnboardingPrefix() {
  const {authStore, userStore, language} = useStore();
  const {jwt} = authStore;
  const prefix = getAnalyticsPrefixForWeb(toKnownProgram(userStore.userFeatures));
  const statusBarHeight = getStatusBarHeight();
  const {is_kafka_analytics_enabled: isKafkaEnabled, is_segment_enabled: isSegmentEnabled} =
    FirebaseRCService.getFeatureFlags().analytics ?? {};

  const getUrl = useCallback(
    (address: string): string => {
      if (!URL.canParse(address)) {
        return address;
      }
      const url = new URL(address);
      const query: Record<string, string | false | null | undefined> = {
        token: isOwnPage(address) && jwt,
        prefix,
        brand: settings.APP_BRAND,
        statusBarHeight: `${Number(statusBarHeight.toFixed(2))}px`,
        lang: language || 'en',
        isKafkaEnabled: String(isKafkaEnabled === true),
        isSegmentEnabled: String(isSegmentEnabled === true),
      };
      for (const [name, value] of Object.entries(query)) {
        if (value) {
          url.searchParams.set(name, value);
        }
      }
      return url.toString();
    },
    [jwt, prefix, statusBarHeight, language, isKafkaEnabled, isSegmentEnabled],
  );
  return {getUrl};
}
