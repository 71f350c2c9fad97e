/*
 * Draws a heading and a wide picture in one of two ways. The first playlist gets a translated
 * welcome and a built-in drawing chosen by whether the user has a sensor; later ones get their own
 * title and the picture at their address, with a built-in fallback. Being memoised, it draws again
 * when a prop changes identity, so callers gain from passing stable styles and callbacks.
 */
import {memo} from 'react';
import {type StyleProp, StyleSheet, type TextStyle, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {LazyAsset} from '@/components/media/assets/LazyAsset';
import {automationIDs} from '@/constants/automationIDs';

interface PlaylistEngageViewProps {
  /** The very first playlist is welcomed in place of its title. */
  isFirstPlaylist: boolean;
  /** Users without a sensor see a picture without one. */
  isZNTSensorless: boolean;
  /**
   * Shown as it is, without translation, and not at all for the first playlist.
   */
  title: string;
  /** The address of the picture. */
  topImage?: string;
  /**
   * Styles the welcome, and titleStyle the ordinary title. Both are listed before this component's
   * own text style, whose centring and side padding therefore win.
   */
  firstEngageHeaderFont: StyleProp<TextStyle>;
  titleStyle: StyleProp<TextStyle>;
  /** The media cache lacks the picture. */
  onError?: (url: string) => void;
}

/**
 * Scales a drawing until it covers its frame and aligns it to the lower right, so what doesn't fit
 * is cut off at the left and the top.
 */
const pictureSize = {
  height: '100%',
  preserveAspectRatio: 'xMaxYMax slice',
  width: '100%',
} as const;

/** What a playlist is about, over its picture. */
export const PlaylistEngageView = memo(function PlaylistEngageView({
  isFirstPlaylist,
  isZNTSensorless,
  title,
  topImage,
  firstEngageHeaderFont,
  titleStyle,
  onError,
}: PlaylistEngageViewProps) {
  // Returns before the address is looked at, so topImage and onError play no part here.
  if (isFirstPlaylist) {
    const Picture = isZNTSensorless ? icons.BkgFirstEngageNoSensor : icons.BkgFirstEngage;
    return (
      <View style={styles.view}>
        <Text
          style={[firstEngageHeaderFont, styles.text]}
          testID={automationIDs.playlistTodaysFocusDescription}
        >
          first_engage_header
        </Text>
        <SvgView
          style={styles.picture}
          svg={<Picture {...pictureSize} />}
          testID={automationIDs.playlistFirstEngage}
        />
      </View>
    );
  }
  // Serves twice: while LazyAsset has no picture to show, and in place of it when there is no
  // address.
  const placeholder = <icons.ImageFallbackMain {...pictureSize} />;
  return (
    <View style={styles.view}>
      <Text isNotTranslated style={[titleStyle, styles.text]}>
        {title}
      </Text>
      {topImage ? (
        <LazyAsset
          assetStyle={styles.picture}
          onError={onError}
          placeholder={placeholder}
          style={styles.picture}
          svgProps={pictureSize}
          testID={automationIDs.playlistMainImg}
          url={topImage}
        />
      ) : (
        <SvgView style={styles.picture} svg={placeholder} testID={automationIDs.playlistMainImg} />
      )}
    </View>
  );
});

/**
 * The ratio fixes the height before anything is loaded, so a late picture doesn't push the content
 * below: a width of 375 gives 225, and 300 gives 180.
 */
const styles = StyleSheet.create({
  view: {alignItems: 'center', alignSelf: 'stretch', gap: 16},
  text: {paddingHorizontal: 12, textAlign: 'center'},
  picture: {width: '100%', aspectRatio: 375 / 225},
});
