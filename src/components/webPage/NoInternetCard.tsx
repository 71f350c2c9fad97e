import {ScrollView, StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {SVG} from '@/components/icons/SVG';
import {Button} from '@/components/molecules/Button';
import {HeaderLeft} from '@/components/molecules/HeaderLeft';
import type {TextKey} from '@/i18n/i18n';
import {typography} from '@/theme/typography';
import {calcHeight} from '@/utils/sizeUtils';

const SIZE = calcHeight(200);

interface NoInternetCardProps {
  text?: TextKey;
  /** Without it there is no button: the page comes by itself. */
  onTryAgain?: () => void;
  /** Adds the way back. */
  onBack?: () => void;
}

/** In place of a page that can't be reached. */
export const NoInternetCard = ({text = 'no_internet', onTryAgain, onBack}: NoInternetCardProps) => (
  <ScrollView contentContainerStyle={styles.card}>
    {onBack && (
      <View style={styles.back}>
        <HeaderLeft onTap={onBack} />
      </View>
    )}
    <SvgView svg={<SVG.IconNoInternet height={SIZE} width={SIZE} />} />
    <Text style={styles.text}>{text}</Text>
    {onTryAgain && (
      <Button btnStyle={styles.button} mode="secondary" onPress={onTryAgain}>
        try_again
      </Button>
    )}
  </ScrollView>
);

const styles = StyleSheet.create({
  card: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    paddingHorizontal: 24,
    // The alert about the lost connection rises from below.
    paddingBottom: '45%',
  },
  back: {position: 'absolute', top: 8, left: 0},
  text: {...typography.body_large.DarkSemiBold, textAlign: 'center'},
  button: {paddingHorizontal: 32},
});
