/*
 * Shows a picture loaded from an address, alone or set in a white round border with a badge over
 * it. The border's size is computed from the picture container's style, and the badge's place
 * comes from the holder's flex alignment. A badge given as a string is loaded like the main
 * picture; anything else is drawn directly.
 */
import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import type {SvgProps} from 'react-native-svg';
import {SvgView} from '@/components/atoms/SvgView';
import {LazyAsset} from '@/components/media/assets/LazyAsset';
import {IndicatorPlacementType} from '@/constants/indicatorPlacement';
import {colors} from '@/theme/colors';

interface ComposedSvgProps {
  /** Address of the main drawing. */
  mainSvg: string;
  mainSvgStyle?: StyleProp<ViewStyle>;
  svgProps?: SvgProps;
  /** Shown until the main drawing is there. */
  mainAssetPlaceholder?: ReactNode;
  /** Its width and height size the border too. */
  mainSvgContainerStyle?: StyleProp<ViewStyle>;
  /** The badge: the address of a drawing, or a drawing. */
  secondSvg?: ReactNode;
  /**
   * Affects only the layout with a border. Without it the badge sits at the holder's top left,
   * unless `secondSvgStyle` moves it.
   */
  indicatorPlacement?: IndicatorPlacementType;
  secondSvgStyle?: StyleProp<ViewStyle>;
  borderStyle?: StyleProp<ViewStyle>;
  outerContainerStyle?: StyleProp<ViewStyle>;
  /** Draws the border even without a badge. */
  withOverlay?: boolean;
}

/**
 * A picture container 100 wide gets a ring 110 wide; as the picture is centred, 5 points of border
 * show on each side.
 */
const RING_SCALE = 1.1;

const testIDs = {main: 'main_icon', badge: 'sub_icon'};

/** A round picture of a test or a part of the body, with a small badge that says how it went. */
export function ComposedSvg({
  mainSvg,
  mainSvgStyle,
  svgProps,
  mainAssetPlaceholder,
  mainSvgContainerStyle,
  secondSvg,
  indicatorPlacement,
  secondSvgStyle,
  borderStyle,
  outerContainerStyle,
  withOverlay = false,
}: ComposedSvgProps) {
  const picture = (
    <LazyAsset
      placeholder={mainAssetPlaceholder}
      style={mainSvgStyle}
      svgProps={svgProps}
      testID={testIDs.main}
      url={mainSvg}
    />
  );
  // The bare picture ignores the styles for container, border and holder, since none of those
  // views exist here.
  if (!secondSvg && !withOverlay) {
    return picture;
  }
  return (
    <View
      style={[
        styles.holder,
        indicatorPlacement && placements[indicatorPlacement],
        outerContainerStyle,
      ]}
    >
      <View style={[styles.ring, ringSize(mainSvgContainerStyle), borderStyle]}>
        <View style={[styles.picture, mainSvgContainerStyle]}>{picture}</View>
      </View>
      {secondSvg && (
        <View style={[styles.badge, secondSvgStyle]}>
          {typeof secondSvg === 'string' ? (
            <LazyAsset testID={testIDs.badge} url={secondSvg} />
          ) : (
            <SvgView svg={secondSvg} testID={testIDs.badge} />
          )}
        </View>
      )}
    </View>
  );
}

function ringSize(container: StyleProp<ViewStyle>): ViewStyle {
  // The style may be an array, a registered style or absent. `flatten` merges the first two into
  // one object, and the fallback covers the last.
  const {width, height} = StyleSheet.flatten(container) ?? {};
  return {width: scaled(width), height: scaled(height)};
}

/**
 * Only numbers can be scaled. For a percentage, 'auto' or no size the result is undefined, and the
 * ring takes its size from its content.
 */
const scaled = (size: ViewStyle['width']) =>
  typeof size === 'number' ? size * RING_SCALE : undefined;

/**
 * A radius far beyond half the side is cut down when drawn, so equal sides give a circle at any
 * usual size.
 */
const round = {
  alignItems: 'center',
  justifyContent: 'center',
  borderRadius: 1000,
  backgroundColor: colors.white,
} as const;

const styles = StyleSheet.create({
  holder: {alignSelf: 'center'},
  ring: round,
  picture: {...round, overflow: 'hidden'},
  badge: {position: 'absolute', zIndex: 10},
});

/**
 * The badge is positioned absolutely without offsets, so the holder's alignment places it. A
 * centred column puts it halfway down at the left edge; a row packed to its end puts it at the top
 * right.
 */
const placements = StyleSheet.create({
  [IndicatorPlacementType.CENTER_LEFT]: {flexDirection: 'column', justifyContent: 'center'},
  [IndicatorPlacementType.TOP_RIGHT]: {flexDirection: 'row', justifyContent: 'flex-end'},
});
