import {useId, useState} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Defs, LinearGradient, Rect, Stop, Svg} from 'react-native-svg';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {useControlName} from '@/components/common/useControlName';
import {icons} from '@/components/icons/icons';
import {CARD_WIDTH} from '@/constants/appConstants';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {Analytics} from '@/services/analytics/Analytics';
import type {DiscoverVideo} from '@/services/content/discover';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {formatSecondsToTime} from '@/utils/durations';
import type {AppLanguage} from '@/utils/languages';
import {FilmPlayer} from './FilmPlayer';

interface VideoCardProps {
  data: DiscoverVideo;
  language: AppLanguage;
}

/** One video of the library. Its button plays it over the whole screen. */
export function VideoCard({data, language}: VideoCardProps) {
  const {name, description, duration, thumbnail} = data;
  const [isPlaying, setIsPlaying] = useState(false);
  const playLabel = useControlName('playVideo');
  const fade = useId();

  const report = (event: string) => {
    const source = data.mskDiscoverCategories[0]?.name;
    void Analytics.sendEvent(event, {video_title: name, source});
  };
  const play = () => {
    report(AnalyticEvents.discover_video_play_click);
    setIsPlaying(true);
  };
  const leave = () => setIsPlaying(false);
  const close = () => {
    report(AnalyticEvents.discover_video_close_click);
    leave();
  };

  return (
    <View style={styles.card}>
      <View style={styles.picture}>
        {thumbnail && <Image source={{uri: thumbnail.url}} style={StyleSheet.absoluteFill} />}
        <Svg height={FADE_HEIGHT} style={styles.fade} width="100%">
          <Defs>
            <LinearGradient id={fade} x1="0" x2="0" y1="0" y2="1">
              <Stop offset="0" stopColor={colors.white} stopOpacity="0" />
              <Stop offset="1" stopColor={colors.white} />
            </LinearGradient>
          </Defs>
          <Rect fill={`url(#${fade})`} height={FADE_HEIGHT} width="100%" />
        </Svg>
        <View style={styles.badge}>
          <Text isNotTranslated style={typography.caption.DarkSemiBold}>
            {formatSecondsToTime(duration)}
          </Text>
        </View>
        <TouchableOpacity
          accessibilityLabel={`${playLabel}: ${name}`}
          accessibilityRole="button"
          onPress={play}
          style={styles.button}
        >
          <SvgView svg={<icons.IconPlay fill={colors.white} height={24} width={24} />} />
        </TouchableOpacity>
      </View>
      <Text isNotTranslated style={typography.body_large.DarkSemiBold}>
        {name}
      </Text>
      {description && (
        <Text isNotTranslated style={typography.body_medium.DarkGreyRegular}>
          {description}
        </Text>
      )}
      {isPlaying && <FilmPlayer data={data} language={language} onClose={close} onLeave={leave} />}
    </View>
  );
}

const FADE_HEIGHT = 36;
const BUTTON_SIZE = 56;

const styles = StyleSheet.create({
  card: {width: CARD_WIDTH, gap: 4, marginBottom: 32, marginHorizontal: 24},
  picture: {
    height: 170,
    marginBottom: 4,
    overflow: 'hidden',
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.grey_light1,
  },
  fade: {position: 'absolute', bottom: 0, left: 0},
  badge: {
    position: 'absolute',
    top: 12,
    left: 12,
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderRadius: 12,
    backgroundColor: colors.white,
  },
  button: {
    width: BUTTON_SIZE,
    height: BUTTON_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: BUTTON_SIZE / 2,
    backgroundColor: colors.secondary,
  },
});
