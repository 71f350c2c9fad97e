import {useFocusEffect} from '@react-navigation/native';
import {useEffect, useState} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {Loader} from '@/components/atoms/Loader';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {TAB_BAR_HEIGHT} from '@/constants/appConstants';
import {useInterval} from '@/hooks/useInterval';
import {useIsInFront} from '@/hooks/useIsInFront';
import {useNetworkState} from '@/hooks/useNetworkState';
import {useClient} from '@/services/content/GraphQLContext';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {DiscoverLibrary} from './DiscoverLibrary';
import {DiscoverTabBar} from './DiscoverTabBar';
import {VideoCard} from './VideoCard';

/** ms until the library is asked for again after a failure, while the user sees the page */
const RETRY_INTERVAL = 10_000;

/** Short videos, grouped by what they are good for. */
export const Discover = withStores(function Discover({store}: StoreProps) {
  const client = useClient();
  const [library] = useState(() => new DiscoverLibrary(client, store));
  const {isInternetBack} = useNetworkState();
  const {top, bottom} = useSafeAreaInsets();

  useEffect(() => library.start(), [library]);
  useFocusEffect(library.retryAfterFailure);
  const isWaiting = useIsInFront() && !library.content;
  useInterval(library.retryAfterFailure, isWaiting ? RETRY_INTERVAL : null);
  useEffect(() => {
    if (isInternetBack) {
      library.retryOnline();
    }
  }, [library, isInternetBack]);

  const {content, currentTab, setCurrentTab, videos} = library;
  if (!content) {
    return (
      <View style={[styles.screen, styles.loading]}>
        <Loader />
      </View>
    );
  }
  const [page] = content.mskDiscoverPageInfos;
  return (
    <ScrollView
      contentContainerStyle={{paddingTop: 16, paddingBottom: bottom + TAB_BAR_HEIGHT + 24}}
      showsVerticalScrollIndicator={false}
      // Nothing scrolls behind the clock.
      style={[styles.screen, {marginTop: top}]}
    >
      {page && (
        <View style={styles.header}>
          <Text accessibilityRole="header" isNotTranslated style={typography.title.DarkSemiBold}>
            {page.title}
          </Text>
          <Text isNotTranslated style={typography.body_medium.DarkGreyRegular}>
            {page.subtitle}
          </Text>
        </View>
      )}
      <DiscoverTabBar
        currentTab={currentTab}
        setCurrentTab={setCurrentTab}
        tabs={content.mskDiscoverCategories}
      />
      {videos.map(video => (
        <VideoCard data={video} key={video.id} language={store.language} />
      ))}
      {videos.length === 0 && (
        <View style={styles.nothing}>
          <SvgView svg={<icons.IconRelaxingCat height={120} width={150} />} />
          <Text style={typography.body_medium.DarkGreyRegular}>more_to_come</Text>
        </View>
      )}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colors.white},
  loading: {alignItems: 'center', justifyContent: 'center'},
  header: {gap: 4, marginBottom: 16, paddingHorizontal: 24},
  nothing: {alignItems: 'center', gap: 16, marginTop: 48},
});
