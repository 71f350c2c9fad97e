/*
 * Shows a full-screen animation under a header with a back button and an info button. No figure on
 * it is computed from the user's data. The info button opens a sheet with a fixed explanation,
 * which its Close button hides again.
 */
import {useNavigation} from '@react-navigation/native';
import {ScrollView, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {OverviewDemo} from '@/assets/animations';
import {Divider} from '@/components/common/Divider';
import {IconButton} from '@/components/common/IconButton';
import {IconButtonModes} from '@/components/common/iconButtonModes';
import {Text} from '@/components/common/Text';
import {Modal} from '@/components/dialogs/modal/Modal';
import {useDialog} from '@/components/dialogs/useDialog';
import {withStores} from '@/components/hocs/withStores';
import {AnimationSingle} from '@/components/media/animations';
import {Button} from '@/components/molecules/Button';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

/** A demonstration for insurers: a made-up week, the same for every user. */
export const Overview = withStores(function Overview() {
  // Handed to the button as a bare function, so it has to work without its navigation object.
  const {goBack} = useNavigation();
  // The insets are added to the page's own spacing: with a top inset of 47 the header begins at
  // 59. The lower one goes into the sheet's content, which keeps its last button clear of the
  // screen's edge.
  const {top, bottom} = useSafeAreaInsets();
  // The header shows the sheet, Close hides it, and the spread sheet control links both to the
  // Modal.
  const {sheet, show, hide} = useDialog();
  // The texts are literal English marked isNotTranslated, so they are shown as written instead of
  // being looked up as keys. Changing one here changes it for all languages.
  return (
    <View style={[styles.screen, {paddingTop: top + 12}]}>
      <View style={styles.header}>
        <IconButton mode={IconButtonModes.back_big_blue_2} onPress={goBack} />
        <Text accessibilityRole="header" isNotTranslated style={typography.body_large.DarkSemiBold}>
          Weekly Overview
        </Text>
        <IconButton mode={IconButtonModes.info} onPress={show} />
      </View>
      <AnimationSingle resizeMode="cover" source={OverviewDemo} style={styles.animation} />
      <Modal {...sheet} displayName="OverviewInfo">
        <ScrollView
          bounces={false}
          contentContainerStyle={[styles.info, {paddingBottom: bottom + 12}]}
          style={styles.scroll}
        >
          <Text accessibilityRole="header" isNotTranslated style={styles.heading}>
            Here’s how you’re doing this week.
          </Text>
          <Text isNotTranslated style={styles.text}>
            In the top screen you’ll see an overview of your current weekly status. The bottom
            screen gives you more detail about your progress. Here you can see how you’re doing with
            your targets, programs, and activities.
          </Text>
          <Divider style={styles.line} />
          <Button isNotTranslated mode="text" onPress={() => void hide()} triggerAnalytics={false}>
            Close
          </Button>
        </ScrollView>
      </Modal>
    </View>
  );
});

/**
 * The animation takes the height the header leaves over and is cropped to cover it. The sheet's
 * scroll view doesn't grow, so a short text makes a low sheet, while large letters can still be
 * scrolled.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colors.white},
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingBottom: 12,
    paddingHorizontal: 20,
  },
  animation: {flex: 1},
  // As high as its content.
  scroll: {flexGrow: 0},
  info: {paddingTop: 32, paddingHorizontal: 24, backgroundColor: colors.white},
  heading: {...typography.subtitle.DarkSemiBold, textAlign: 'center'},
  text: {...typography.body_medium.DarkGreyMedium, marginTop: 12, textAlign: 'center'},
  line: {marginTop: 24, marginBottom: 4},
});
