import {observer} from 'mobx-react-lite';
import {useEffect} from 'react';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {type DiscoverCardContent, discoverCardWeeklyContent} from '@/constants/discoverCards';
import {DISCOVERY_WEEKLY_TIPS} from '@/constants/storageKeys';
import {useTimedContent} from '@/screens/home/useTimedContent';
import {Analytics} from '@/services/analytics/Analytics';
import {wasItThisWeek} from '@/utils/dateUtils';
import {DiscoverCard} from './DiscoverCard';

interface DiscoveryCardWrapperProps {
  navigation: {navigate: (route: 'Discover') => void};
}

const options = {wasUpdatedCb: wasItThisWeek};

/** On a home page: the tip of the week, which leads to the library. */
export const DiscoveryCardWrapper = observer(function DiscoveryCardWrapper({
  navigation,
}: DiscoveryCardWrapperProps) {
  const {timedContent} = useTimedContent<DiscoverCardContent>(
    discoverCardWeeklyContent,
    DISCOVERY_WEEKLY_TIPS,
    options,
  );
  useEffect(() => report(AnalyticEvents.discover_card_view, timedContent), [timedContent]);
  const open = () => {
    navigation.navigate('Discover');
    report(AnalyticEvents.discover_card_tapped, timedContent);
  };
  return <DiscoverCard currentContent={timedContent} onPress={open} />;
});

const report = (event: string, {tab}: DiscoverCardContent): void => {
  void Analytics.sendEvent(event, {state: tab.replaceAll('-', ' ')});
};
