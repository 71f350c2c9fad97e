import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {BarProgressIndicator} from '@/components/common/BarProgressIndicator';
import {Text} from '@/components/common/Text';
import {AnimationSequenceLoop} from '@/components/media/animations';
import {SCREEN_WIDTH} from '@/constants/appConstants';
import {typography} from '@/theme/typography';
import {calcHeight} from '@/utils/sizeUtils';
import {PostAssessmentScanning} from '../../animations';
import {ExitButton} from '../errors/ExitButton';

/** The states of the scanning animation. */
export const ScanningAnimationMarker = {STARTING: 'starting', SCANNING: 'scanning'} as const;

/** What the page says while the recordings are analysed. */
export interface AnalyzingTexts {
  title: string;
  subtitle: string;
}

interface AnalyzingAssessmentScreenProps {
  config: AnalyzingTexts;
  /** How long the analysis is expected to take, in ms. */
  analyzingTime: number;
  /** The outcome is known, so the bar hurries to its end. */
  isIncreased: boolean;
  /** The bar is full. Called again when the outcome comes after that. */
  onNext: () => void;
  /** The user doesn't wait any longer for an outcome that takes more than the expected time. */
  onExit: () => void;
}

/** Fills a bar while the recordings are analysed. */
export function AnalyzingAssessmentScreen({
  config: {title, subtitle},
  analyzingTime,
  isIncreased,
  onNext,
  onExit,
}: AnalyzingAssessmentScreenProps) {
  const [progress, setProgress] = useState<'none' | 'filling' | 'full'>('none');
  // An outcome that is known before this effect belongs to an earlier analysis.
  useEffect(() => setProgress('filling'), []);

  return (
    <View style={styles.page}>
      <View style={styles.content}>
        <AnimationSequenceLoop
          marker={ScanningAnimationMarker.SCANNING}
          source={PostAssessmentScanning}
          style={styles.animation}
        />
        <Text accessibilityRole="header" isNotTranslated style={styles.title}>
          {title}
        </Text>
        <Text isNotTranslated style={styles.subtitle}>
          {subtitle}
        </Text>
        <BarProgressIndicator
          animateProgress={progress === 'filling'}
          containerStyle={styles.bar}
          isIncreased={isIncreased && progress !== 'none'}
          onAnimationComplete={() => {
            setProgress('full');
            onNext();
          }}
          progressBarDuration={analyzingTime}
          xValueOnStart={-BAR_WIDTH}
        />
      </View>
      <View style={styles.footer}>
        {progress === 'full' && !isIncreased && <ExitButton onPress={onExit} withQuestion />}
      </View>
    </View>
  );
}

const BAR_WIDTH = SCREEN_WIDTH - 96;

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', paddingHorizontal: 24},
  content: {flex: 1, width: '100%', alignItems: 'center', justifyContent: 'center'},
  // Nothing moves when the button comes.
  footer: {height: calcHeight(56) + 48},
  animation: {flexShrink: 1, width: '118%', aspectRatio: 1},
  title: {...typography.body_large.DarkSemiBold, textAlign: 'center'},
  subtitle: {...typography.body_small.GreyRegular, marginTop: 8, textAlign: 'center'},
  bar: {width: BAR_WIDTH, height: 8, marginTop: 32, borderRadius: 4},
});
