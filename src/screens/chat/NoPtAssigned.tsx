import {ScrollView, StyleSheet} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {SCREEN_HEIGHT, TAB_BAR_HEIGHT} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {useHasPictureRoom} from '@/hooks/useHasPictureRoom';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

/** Shown until the user has a coach. */
export function NoPtAssigned() {
  const {bottom} = useSafeAreaInsets();
  const hasPictureRoom = useHasPictureRoom();
  return (
    <ScrollView
      contentContainerStyle={[styles.content, {paddingBottom: bottom + TAB_BAR_HEIGHT + 24}]}
      style={styles.page}
    >
      {hasPictureRoom && (
        <SvgView svg={<icons.IconNoPtAssigned />} testID={automationIDs.noPtAssignedIcon} />
      )}
      <Text
        accessibilityRole="header"
        style={styles.title}
        testID={automationIDs.noPtAssignedTitle}
      >
        were_working_on
      </Text>
      <Text style={styles.text} testID={automationIDs.noPtAssignedDescription}>
        youll_be_able
      </Text>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: colors.white},
  content: {alignItems: 'center', paddingTop: SCREEN_HEIGHT / 5, paddingHorizontal: 24},
  title: {...typography.title.DarkSemiBold, marginTop: 32, textAlign: 'center'},
  text: {...typography.body_large.DarkGreyRegular, marginTop: 8, textAlign: 'center'},
});
