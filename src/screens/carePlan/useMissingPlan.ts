import {useInterval} from '@/hooks/useInterval';
import {useIsInFront} from '@/hooks/useIsInFront';
import {useNetworkState} from '@/hooks/useNetworkState';
import type {CarePlanStore} from '@/stores/carePlan/CarePlanStore';

/** ms */
const RETRY_INTERVAL = 30_000;

/** For a page that shows the plan: asks for it again while the user sees the page without one. */
export function useMissingPlan({carePlan, isFetching, refreshQuietly}: CarePlanStore): void {
  const {isOnline} = useNetworkState();
  const isWaiting = useIsInFront() && isOnline && !(carePlan || isFetching);
  useInterval(() => void refreshQuietly(), isWaiting ? RETRY_INTERVAL : null);
}
