import {ScrollView, StyleSheet, useWindowDimensions} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {TAB_BAR_HEIGHT} from '@/constants/appConstants';
import {useHasPictureRoom} from '@/hooks/useHasPictureRoom';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {calcHeight} from '@/utils/sizeUtils';

/** What the page's button takes above the tab bar, with letters of the usual size. */
const BUTTON_ROOM = 96;

export function NoConnectionView({isOffline}: {isOffline: boolean}) {
  const {top, bottom} = useSafeAreaInsets();
  const {fontScale} = useWindowDimensions();
  const hasPictureRoom = useHasPictureRoom();
  const Picture = isOffline ? icons.IconNoInternetConnection : icons.IconNoServerConnection;
  const edges = {
    paddingTop: top + 48,
    paddingBottom: bottom + TAB_BAR_HEIGHT + BUTTON_ROOM * fontScale,
  };
  return (
    <ScrollView
      accessibilityRole="alert"
      alwaysBounceVertical={false}
      contentContainerStyle={[styles.content, edges]}
      style={styles.page}
    >
      {hasPictureRoom && <SvgView svg={<Picture height={calcHeight(200)} />} />}
      <Text style={styles.title}>
        {isOffline ? 'no_internet_connection' : 'server_not_reachable_title'}
      </Text>
      {!isOffline && <Text style={styles.subtitle}>server_not_reachable_subtitle</Text>}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: colors.grey_shade1},
  content: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 48},
  title: {...typography.title.DarkSemiBold, marginTop: 24, textAlign: 'center'},
  subtitle: {...typography.body_large.DarkGreyRegular, marginTop: 12, textAlign: 'center'},
});
