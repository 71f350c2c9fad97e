import {useEffect, useEffectEvent, useMemo} from 'react';
import {FlatList, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {IconButton} from '@/components/common/IconButton';
import {IconButtonModes} from '@/components/common/iconButtonModes';
import {LightStatusBar} from '@/components/common/LightStatusBar';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {LazyAsset} from '@/components/media/assets/LazyAsset';
import {Button} from '@/components/molecules/Button';
import {AnalyticEducationType} from '@/constants/analyticValues';
import {SCREEN_HEIGHT} from '@/constants/appConstants';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {Analytics} from '@/services/analytics/Analytics';
import {getEducationItems} from '@/stores/carePlan/planHelpers';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {ArticleTextItem} from './ArticleTextItem';
import {EducationBytesLabel} from './EducationBytesLabel';
import type {LessonViewProps} from './LessonViewProps';

const PICTURE_HEIGHT = SCREEN_HEIGHT * 0.65;

/** A picture, and what there is to read. */
export function EducationArticle({
  playlistItem,
  onEducationSkip,
  onEducationComplete,
}: LessonViewProps) {
  const {code, title, desc} = playlistItem;
  const {top, bottom} = useSafeAreaInsets();
  const sections = useMemo(() => getEducationItems(playlistItem), [playlistItem]);

  const reportStart = useEffectEvent(() => {
    void Analytics.sendEvent(AnalyticEvents.playlist_education_start, {
      screenName: AnalyticScreens.exerciseEducation,
      educationCode: code,
      educationName: title,
      educationType: AnalyticEducationType.ARTICLE,
    });
  });
  useEffect(() => reportStart(), []);

  const head = (
    <View style={styles.head}>
      <View style={styles.stage}>
        <LazyAsset
          assetStyle={styles.picture}
          style={StyleSheet.absoluteFill}
          url={sections[0]?.file ?? ''}
        />
      </View>
      <View style={styles.caption}>
        <EducationBytesLabel />
        <Text accessibilityRole="header" isNotTranslated style={styles.desc}>
          {desc}
        </Text>
      </View>
    </View>
  );
  const foot = (
    <Button
      leading={<icons.IconCheckWhite />}
      onPress={onEducationComplete}
      style={[styles.button, {marginBottom: bottom + 24}]}
      triggerAnalytics={false}
    >
      finished
    </Button>
  );

  return (
    <View style={[styles.page, {paddingTop: top}]}>
      <LightStatusBar />
      <FlatList
        data={sections}
        initialNumToRender={4}
        keyExtractor={(_, index) => String(index)}
        ListFooterComponent={foot}
        ListHeaderComponent={head}
        maxToRenderPerBatch={10}
        removeClippedSubviews
        renderItem={({item}) => <ArticleTextItem listItem={item} />}
        style={styles.list}
        windowSize={8}
      />
      <IconButton
        mode={IconButtonModes.close}
        onPress={onEducationSkip}
        style={[styles.close, {top: top + 16}]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: colors.black},
  list: {backgroundColor: colors.white},
  head: {
    minHeight: PICTURE_HEIGHT,
    marginBottom: 32,
    backgroundColor: colors.blue_corp,
  },
  stage: {flexGrow: 1, minHeight: 160},
  picture: {width: '100%', height: '100%'},
  // The title stands below the picture: white text across it is hard to read.
  caption: {gap: 12, paddingTop: 24, paddingBottom: 40, paddingHorizontal: 31},
  desc: typography.h4.WhiteSemiBold,
  close: {
    position: 'absolute',
    right: 16,
    borderRadius: 16,
    // The cross is dark.
    backgroundColor: colors.white,
  },
  button: {marginHorizontal: 24},
});
