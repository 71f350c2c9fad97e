import {type NavigationProp, useNavigation} from '@react-navigation/native';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {SvgView} from '@/components/atoms/SvgView';
import {IconButton} from '@/components/common/IconButton';
import {Text} from '@/components/common/Text';
import {ShadowBox} from '@/components/dialogs/modal/ShadowBox';
import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import type {MainStackParams} from '@/services/navigation/routes';
import {colors} from '@/theme/colors';
import {LABEL_SIZE_LIMIT, typography} from '@/theme/typography';

export function ChatHeader({coachName}: {coachName: string}) {
  const navigation = useNavigation<NavigationProp<MainStackParams>>();
  const {top} = useSafeAreaInsets();
  return (
    <ShadowBox style={[styles.bar, {paddingTop: top + 8}]}>
      <IconButton onPress={() => navigation.navigate('Home')} />
      <SvgView svg={<icons.ChatAvatar />} testID={automationIDs.chatCoachIcon} />
      <View style={styles.names}>
        <Text
          accessibilityRole="header"
          isNotTranslated
          maxFontSizeMultiplier={LABEL_SIZE_LIMIT}
          numberOfLines={1}
          style={typography.body_large.DarkSemiBold}
          testID={automationIDs.chatCoachName}
        >
          {coachName}
        </Text>
        <Text
          maxFontSizeMultiplier={LABEL_SIZE_LIMIT}
          style={typography.body_small.DarkGreyRegular}
          testID={automationIDs.chatCoachTitle}
        >
          clinical_coach
        </Text>
      </View>
    </ShadowBox>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingBottom: 12,
    paddingHorizontal: 20,
    backgroundColor: colors.white,
  },
  names: {flex: 1},
});
