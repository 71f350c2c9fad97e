import {AnalyticProperties} from '@/constants/analyticProperties';
import {AnalyticEvents, type AnalyticScreens} from '@/constants/brandAnalytics';
import {Analytics} from '@/services/analytics/Analytics';

type PlanScreen = (typeof AnalyticScreens)['myPlan' | 'myPlanSwitch' | 'planDetails'];

/** Each time that one of the plan's screens comes into focus. */
export const reportMyPlan = (screen: PlanScreen): void =>
  void Analytics.sendEvent(AnalyticEvents.my_plan, {[AnalyticProperties.screenName]: screen});
