import {type NavigationProp, type ParamListBase, useNavigation} from '@react-navigation/native';
import type {ReactNode} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {SvgView} from '@/components/atoms/SvgView';
import {IconButton} from '@/components/common/IconButton';
import {Text} from '@/components/common/Text';
import type {Drawing} from '@/components/icons/Drawing';
import {TAB_BAR_HEIGHT} from '@/constants/appConstants';
import type {TextKey} from '@/i18n/i18n';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {calcHeight, calcWidth} from '@/utils/sizeUtils';

interface ComingScreenProps {
  title: TextKey;
  /** Describes what the page will offer. */
  text: TextKey;
  picture: Drawing;
  /** Adds a back button, for pages without a header. */
  hasBack?: boolean;
  /** Buttons for what already works. */
  children?: ReactNode;
}

/** The placeholder for a page that is not built yet. */
export function ComingScreen({
  title,
  text,
  picture: Picture,
  hasBack = false,
  children,
}: ComingScreenProps) {
  const {goBack} = useNavigation<NavigationProp<ParamListBase>>();
  const {top, bottom} = useSafeAreaInsets();
  return (
    <View style={[styles.screen, hasBack && {paddingTop: top + 12}]}>
      {hasBack && <IconButton onPress={goBack} style={styles.back} />}
      <ScrollView
        contentContainerStyle={[styles.page, {paddingBottom: bottom + TAB_BAR_HEIGHT + 24}]}
      >
        <SvgView svg={<Picture height={PICTURE_HEIGHT} width={PICTURE_WIDTH} />} />
        <View style={styles.mark}>
          <Text style={typography.body_small.WhiteSemiBold}>coming_soon</Text>
        </View>
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        <Text style={styles.text}>{text}</Text>
        {children && <View style={styles.actions}>{children}</View>}
      </ScrollView>
    </View>
  );
}

const PICTURE_WIDTH = calcWidth(240);
const PICTURE_HEIGHT = calcHeight(190);

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colors.white},
  back: {marginLeft: 16},
  page: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingTop: 24,
    paddingHorizontal: 32,
  },
  mark: {
    marginTop: 32,
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderRadius: 16,
    backgroundColor: colors.primary,
  },
  title: {...typography.title.DarkSemiBold, marginTop: 16, textAlign: 'center'},
  text: {...typography.body_large.DarkGreyRegular, marginTop: 8, textAlign: 'center'},
  actions: {alignSelf: 'stretch', gap: 12, marginTop: 32},
});
