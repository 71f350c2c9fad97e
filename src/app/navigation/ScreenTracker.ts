import {AnalyticScreens} from '@/constants/brandAnalytics';
import {FeatureType} from '@/constants/userConstants';
import {uxcam} from '@/platform/uxcam';
import {Analytics} from '@/services/analytics/Analytics';
import {ApiService} from '@/services/api/ApiService';
import {navigationRef} from '@/services/navigation/navigationRef';
import {getCurrentRouteName} from '@/services/navigation/navigationUtils';

/** Tells session recordings and analytics which screen the user is on. */
export class ScreenTracker {
  private lastTrackedScreen: string | undefined;

  constructor(private readonly user: {readonly userFeatures: string}) {}

  readonly getCurrentScreen = (): void => {
    const screen = getCurrentRouteName() ?? this.homeScreen;
    if (screen !== this.lastTrackedScreen) {
      uxcam.tagScreenName(screen);
      Analytics.setCurrentScreen(screen);
    }
    ApiService.setNavigationRef(navigationRef);
    this.lastTrackedScreen = screen;
  };

  private get homeScreen(): string {
    return this.user.userFeatures === FeatureType.POS ? AnalyticScreens.PostureHome : 'Home';
  }
}
