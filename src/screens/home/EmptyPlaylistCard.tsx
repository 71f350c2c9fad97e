/*
 * Draws one pressable card: a picture on top, then a title, a description and a row that looks
 * like a link. It keeps no state and does no navigation; a press goes straight to the callback it
 * was given. One flag picks both the description and the words of the link, so the two change
 * together.
 */
import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Card} from '@/components/common/Card';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {CARD_WIDTH} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

interface EmptyPlaylistCardProps {
  /**
   * Belongs to the whole card, while the link row has no handler of its own. The caller has to
   * pick a target that fits `isZntSensorless`, because the link's words follow that flag.
   */
  onPress: () => void;
  /** Users of the camera program have no coach; they go on with an assessment. */
  isZntSensorless: boolean;
}

/** Width over height of the picture. */
const PICTURE_SHAPE = 343 / 180;

/** Congratulates on a finished plan. */
export const EmptyPlaylistCard = ({onPress, isZntSensorless}: EmptyPlaylistCardProps) => (
  <Card cardStyle={styles.card} onPress={onPress}>
    <SvgView
      style={styles.picture}
      svg={<icons.FinishPlan height={CARD_WIDTH / PICTURE_SHAPE} width={CARD_WIDTH} />}
      testID={automationIDs.playlistFinishIcon}
    />
    <View style={styles.texts}>
      <Text style={typography.subtitle.DarkSemiBold} testID={automationIDs.playlistFinishTitle}>
        empty_plan_title
      </Text>
      <Text
        style={typography.body_medium.DarkGreyRegular}
        testID={automationIDs.playlistFinishSubtitle}
      >
        {isZntSensorless ? 'znt_empty_plan_description' : 'empty_plan_description'}
      </Text>
      <View style={styles.action}>
        <Text
          accessibilityRole="link"
          style={styles.link}
          testID={automationIDs.playlistFinishContactSupport}
        >
          {isZntSensorless ? 'start_assessment' : 'contact_my_coach'}
        </Text>
        <SvgView svg={<icons.IconArrowRight color={colors.primary} />} />
      </View>
    </View>
  </Card>
);

/**
 * `overflow: 'hidden'` clips the picture to its two rounded top corners; the bottom ones stay
 * square because the texts follow there. `flexShrink` lets a long link text wrap instead of
 * pushing the arrow out of the row.
 */
const styles = StyleSheet.create({
  card: {marginBottom: 16},
  picture: {overflow: 'hidden', borderTopLeftRadius: 16, borderTopRightRadius: 16},
  texts: {gap: 8, padding: 16},
  link: {...typography.body_medium.DarkSemiBold, flexShrink: 1},
  action: {flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-end', gap: 4, marginTop: 8},
});
