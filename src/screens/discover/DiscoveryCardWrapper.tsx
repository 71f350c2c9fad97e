import {observer} from 'mobx-react-lite';
import {useEffect} from 'react';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {discoverCardWeeklyContent} from '@/constants/discoverCards';
import {Analytics} from '@/services/analytics/Analytics';
import {DiscoverCard} from './DiscoverCard';

const [content] = discoverCardWeeklyContent;

/** On a home page: a tip that leads to the library. */
export const DiscoveryCardWrapper = observer(function DiscoveryCardWrapper({
  navigation,
}: {
  navigation: {navigate: (route: 'Discover') => void};
}) {
  useEffect(() => report(AnalyticEvents.discover_card_view), []);
  const open = () => {
    navigation.navigate('Discover');
    report(AnalyticEvents.discover_card_tapped);
  };
  return <DiscoverCard currentContent={content} onPress={open} />;
});

const report = (event: string): void => {
  void Analytics.sendEvent(event, {state: content.tab.replaceAll('-', ' ')});
};
