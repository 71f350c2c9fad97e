import {useEffect, useRef, useState} from 'react';
import {Animated, StyleSheet, View} from 'react-native';
import {DragBar} from '@/components/atoms/DragBar';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {ShadowBox} from '@/components/dialogs/modal/ShadowBox';
import {icons} from '@/components/icons/icons';
import {SCREEN_WIDTH} from '@/constants/appConstants';
import {useGlide} from '@/hooks/useGlide';
import {useTranslation} from '@/i18n/useTranslation';
import {haptics} from '@/platform/haptics';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {calcWidth} from '@/utils/sizeUtils';
import {unawaited} from '@/utils/unawaited';

interface SlouchSliderProps {
  disabled: boolean;
  userRangeValue: number;
  /** Gets the value at which the user lets go. If it isn't saved, the thumb goes back. */
  handleRangeChange: (value: number) => Promise<void>;
  min: number;
  max: number;
  sensorRangeSliderMarker: string;
}

export function SlouchSlider({
  disabled,
  userRangeValue,
  handleRangeChange,
  min,
  max,
  sensorRangeSliderMarker,
}: SlouchSliderProps) {
  const {t} = useTranslation();
  /** Where the user wants the thumb; nothing once that is settled. */
  const [wanted, setWanted] = useState<number>();
  const reached = useRef(userRangeValue);
  const value = wanted ?? userRangeValue;

  // The sensor may go in the middle of a drag.
  useEffect(() => {
    if (disabled) {
      setWanted(undefined);
    }
  }, [disabled]);

  const place = useGlide(value, {duration: 120});
  useEffect(() => {
    reached.current = value;
  }, [value]);

  const moveTo = (target: number) => {
    const step = Math.round(target);
    if (step !== reached.current) {
      unawaited('Ticking', haptics.tick());
    }
    reached.current = step;
    setWanted(step);
  };
  const release = async () => {
    const released = reached.current;
    await handleRangeChange(released);
    // Keeps the thumb under the finger if the user has begun to drag again.
    setWanted(current => (current === released ? undefined : current));
  };

  const steps = Array.from({length: max - min + 1}, (_, index) => min + index);
  return (
    <View style={styles.slider}>
      <DragBar
        accessibilityLabel={t('upright_range')}
        disabled={disabled}
        inset={THUMB_SIZE / 2}
        length={LENGTH}
        max={max}
        min={min}
        onChange={moveTo}
        onEnd={release}
        stride={1}
        style={styles.touchArea}
        value={value}
        // Screen readers would make it a percentage, on iPhones one of up to 120.
        valueText={String(value)}
      >
        <View style={styles.track}>
          {steps.map(step => (
            <View key={step} style={styles.mark} />
          ))}
        </View>
        <Animated.View
          style={[
            styles.thumb,
            disabled && styles.disabled,
            {
              transform: [
                {
                  translateX: place.interpolate({
                    inputRange: [min, max],
                    outputRange: [0, LENGTH - THUMB_SIZE],
                  }),
                },
              ],
            },
          ]}
        >
          <ShadowBox distance={4} style={styles.thumbShadow}>
            <SvgView svg={<icons.ThumbSliderIcon />} testID={sensorRangeSliderMarker} />
          </ShadowBox>
        </Animated.View>
      </DragBar>
      <View style={styles.numbers}>
        {steps.map(step => (
          <Text
            isNotTranslated
            key={step}
            style={[styles.number, step === userRangeValue && styles.activeNumber]}
          >
            {String(step)}
          </Text>
        ))}
      </View>
      <View style={styles.ends}>
        <Text style={styles.end}>range_strict</Text>
        <Text style={styles.end}>range_relaxed</Text>
      </View>
    </View>
  );
}

const LENGTH = SCREEN_WIDTH - 48;
const THUMB_SIZE = 32;
const TRACK_HEIGHT = calcWidth(8);
const MARK_SIZE = calcWidth(4);

const styles = StyleSheet.create({
  slider: {width: LENGTH, alignSelf: 'center'},
  touchArea: {height: 48, justifyContent: 'center'},
  track: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: TRACK_HEIGHT,
    paddingHorizontal: (THUMB_SIZE - MARK_SIZE) / 2,
    borderRadius: TRACK_HEIGHT / 2,
    backgroundColor: colors.athens_grey,
    pointerEvents: 'none',
  },
  mark: {
    width: MARK_SIZE,
    height: MARK_SIZE,
    borderRadius: MARK_SIZE / 2,
    backgroundColor: colors.slate_grey,
  },
  thumb: {position: 'absolute', left: 0, width: THUMB_SIZE, pointerEvents: 'none'},
  thumbShadow: {borderRadius: THUMB_SIZE / 2},
  disabled: {opacity: 0.5},
  numbers: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 28,
  },
  number: {...typography.extra_small.GreyMedium, width: THUMB_SIZE, textAlign: 'center'},
  activeNumber: typography.body_large.DarkSemiBold,
  ends: {flexDirection: 'row', justifyContent: 'space-between', gap: 12, marginTop: 4},
  end: {...typography.body_medium.DarkGreyMedium, flexShrink: 1},
});
