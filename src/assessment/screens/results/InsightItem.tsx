/*
 * Shows a finding as a card that expands in place. The caller decides whether it is open; that
 * flag sets the target of one animated value, from which the picture's size and corners, the
 * icon's rotation and the height of the texts are all derived. A transparent touch area lies over
 * the row and changes its size with the state, so the visible parts need no press handlers.
 */
import {Animated, Easing, StyleSheet, TouchableOpacity, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {ShadowBox} from '@/components/dialogs/modal/ShadowBox';
import {LazyAsset} from '@/components/media';
import {useGlide} from '@/hooks/useGlide';
import {colors} from '@/theme/colors';
import {COLUMN_LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {calcWidth} from '@/utils/sizeUtils';
import {IconCloseSmall, InsightsGeneral} from '../../drawings/icons';
import type {AssessmentFinding} from '../../service/results';
import {InsightContent} from './InsightContent';

interface InsightItemProps {
  item: AssessmentFinding;
  /**
   * Switches the press area, the title's style and what screen readers hear at once, while the
   * sizes follow with the animation.
   */
  isExpanded: boolean;
  /** Opens or closes it. */
  onPress: () => void;
}

/**
 * Also used negated in openArea, so that the press area reaches the card's edges whatever the
 * padding is.
 */
const PADDING = 16;
/**
 * The native driver must stay off, because width and height are animated and it doesn't support
 * layout properties.
 */
const OPENING = {from: 0, duration: 300, easing: Easing.in(Easing.quad), useNativeDriver: false};

/** A finding. Open, it tells why it was made and what it may lead to. */
export function InsightItem({
  item: {title, image, why, consequences},
  isExpanded,
  onPress,
}: InsightItemProps) {
  // Heads for 1 when expanded and for 0 when closed.
  const openness = useGlide(isExpanded ? 1 : 0, OPENING);
  const move = (closed: number, open: number) =>
    openness.interpolate({inputRange: [0, 1], outputRange: [closed, open]});
  // Side of the square picture: if calcWidth(124) yields 124, it is 44 + 80 / 2 = 84 halfway.
  const size = move(44, calcWidth(124));
  // The icon stands at 45 degrees while the card is closed and turns upright as it opens.
  const rotate = openness.interpolate({inputRange: [0, 1], outputRange: ['45deg', '0deg']});

  return (
    <ShadowBox distance={3} sides={['top']} style={styles.card}>
      <View style={styles.row}>
        <Animated.View
          style={[styles.picture, {width: size, height: size, borderRadius: move(8, 16)}]}
        >
          {image ? (
            <LazyAsset
              assetStyle={styles.fill}
              placeholder={general}
              style={styles.fill}
              svgProps={COVER}
              url={image}
            />
          ) : (
            general
          )}
        </Animated.View>
        <Text
          isNotTranslated
          maxFontSizeMultiplier={isExpanded ? COLUMN_LABEL_SIZE_LIMIT : undefined}
          style={[styles.title, isExpanded && styles.openTitle]}
        >
          {title}
        </Text>
        <Animated.View style={[styles.icon, {transform: [{rotate}]}]}>
          <SvgView svg={<IconCloseSmall />} />
        </Animated.View>
        {/* The whole card opens it; only the icon closes it. */}
        <TouchableOpacity
          accessibilityLabel={title}
          accessibilityRole="button"
          aria-expanded={isExpanded}
          onPress={onPress}
          style={isExpanded ? styles.closeArea : styles.openArea}
        />
      </View>
      <InsightContent
        consequences={consequences}
        isOpen={isExpanded}
        openness={openness}
        why={why}
      />
    </ShadowBox>
  );
}

/** Fills its box, and shows the upper part of a picture that is higher. */
const COVER = {width: '100%', height: '100%', preserveAspectRatio: 'xMidYMin slice'};

/**
 * One element shared by all items, used both for findings without an image and as the placeholder
 * while an image loads. It is built when the module loads, so COVER has to be defined above it.
 * The aspect ratio keeps it square while the box around it grows.
 */
const general = (
  <View style={{width: '100%', aspectRatio: 1}}>
    <InsightsGeneral {...COVER} />
  </View>
);

/**
 * In closeArea, top at 50% with a marginTop of -24, half its height, centres it vertically. A
 * right of -12 centres the 48 wide area on the 24 wide icon, with 12 to spare on both sides. Both
 * areas come last in the row, so they lie over the picture and the title and take the touches.
 */
const styles = StyleSheet.create({
  card: {marginHorizontal: 16, padding: PADDING, borderRadius: 16, backgroundColor: colors.white},
  row: {flexDirection: 'row', alignItems: 'center', gap: 16},
  picture: {overflow: 'hidden'},
  fill: {width: '100%', height: '100%'},
  title: {...typography.body_medium.DarkSemiBold, flex: 1},
  // The large picture leaves it little room.
  openTitle: {...typography.infoTitle.DarkSemiBold, fontSize: calcWidth(20)},
  openArea: {
    position: 'absolute',
    top: -PADDING,
    right: -PADDING,
    bottom: -PADDING,
    left: -PADDING,
  },
  closeArea: {position: 'absolute', top: '50%', right: -12, width: 48, height: 48, marginTop: -24},
  icon: {width: 24, height: 24, alignItems: 'center', justifyContent: 'center'},
});
