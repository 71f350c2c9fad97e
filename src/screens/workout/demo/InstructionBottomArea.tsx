/*
 * Draws the lower part of the demonstration: the replay control, a note about the missing sensor,
 * and a card with the title, a drawer of texts and the start button. useStartBar supplies the
 * button's progress from isStarted and isPaused and gets onAnimationDone. The parent owns the
 * pause and the navigation, while only the drawer's open state lives here. Presses travel up
 * through the callbacks, and the new state returns as props.
 */
import {useState} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {useControlName} from '@/components/common/useControlName';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {WithoutSensorMessage} from '../training/WithoutSensorMessage';
import {InstructionsDrawer} from './InstructionsDrawer';
import {Replay} from './Replay';
import {StartProgressButton} from './StartProgressButton';
import {useStartBar} from './useStartBar';

interface InstructionBottomAreaProps {
  /** The texts are shown as they are. */
  title: string;
  description: string;
  instructions: string;
  /**
   * Gets the bare event name; the parent's function adds the exercise and the screen.
   */
  sendAnalytics: (eventName: string) => void;
  /**
   * False while the page is out of focus or its animation has failed.
   */
  isStarted: boolean;
  isPaused: boolean;
  onPausePress: () => void;
  onReplayPress: () => void;
  /** Goes on, or starts the exercise. */
  onPlayPress: () => void;
  /** The user has waited until the exercise starts by itself. */
  onAnimationDone: () => void;
  /** The exercise will be done without the sensor. */
  withoutSensor: boolean;
  /** Nobody needs the sensor for it. */
  exerciseIsWithoutSensor: boolean;
  /**
   * Hides the note about the sensor whatever the other two flags say.
   */
  isZNTSensorless: boolean;
}

export function InstructionBottomArea({
  title,
  description,
  instructions,
  sendAnalytics,
  isStarted,
  isPaused,
  onPausePress,
  onReplayPress,
  onPlayPress,
  onAnimationDone,
  withoutSensor,
  exerciseIsWithoutSensor,
  isZNTSensorless,
}: InstructionBottomAreaProps) {
  const infoLabel = useControlName('info');
  // The card reaches the screen's lower edge, so the inset goes into its padding: an inset of 34
  // gives 50.
  const paddingBottom = useBottomInset() + 16;
  const [isOpen, setIsOpen] = useState(false);
  // One hook gives both values, so the replay control and the start button work on the same bar.
  const {progress, replay} = useStartBar({isStarted, isPaused, onAnimationDone});

  // The same event is sent for opening and for closing.
  const toggleDrawer = () => {
    setIsOpen(!isOpen);
    sendAnalytics(AnalyticEvents.playlist_demo_instructions_tapped);
  };
  return (
    <View style={styles.area}>
      <View style={styles.row}>
        <Replay
          onPress={() => {
            // The bar belongs to this component and the animation and cues to the parent, so a
            // replay has to restart both; leaving out either would put them out of step.
            replay();
            onReplayPress();
          }}
        />
        {withoutSensor && !isZNTSensorless && (
          <WithoutSensorMessage sensorless={exerciseIsWithoutSensor} />
        )}
      </View>
      <View style={[styles.card, {paddingBottom}]}>
        <View style={styles.topFold}>
          <Text
            accessibilityRole="header"
            isNotTranslated
            style={styles.title}
            testID={automationIDs.topFoldTitle}
          >
            {title}
          </Text>
          <TouchableOpacity
            accessibilityLabel={infoLabel}
            accessibilityRole="button"
            aria-expanded={isOpen}
            hitSlop={20}
            onPress={toggleDrawer}
          >
            <SvgView
              svg={isOpen ? <icons.IconArrowDown /> : <icons.IconInfoFill />}
              testID={automationIDs.infoIcon}
            />
          </TouchableOpacity>
        </View>
        <InstructionsDrawer description={description} instructions={instructions} isOpen={isOpen} />
        <StartProgressButton
          isPaused={isPaused}
          onPausePress={onPausePress}
          onPlayPress={onPlayPress}
          progress={progress}
        />
      </View>
    </View>
  );
}

/**
 * The area can't grow past its parent. As React Native views don't shrink by default, the card
 * needs flexShrink to give way, and the drawer inside it then scrolls. The title takes the free
 * width, which keeps a long one from pushing the icon out of the row.
 */
const styles = StyleSheet.create({
  area: {position: 'absolute', right: 0, bottom: 0, left: 0, maxHeight: '100%'},
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    marginBottom: 16,
    marginHorizontal: 24,
  },
  card: {
    flexShrink: 1,
    paddingTop: 20,
    paddingHorizontal: 24,
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    backgroundColor: colors.white,
    boxShadow: `0 -4px 16px ${colors.blue_corp_opacity15}`,
  },
  topFold: {flexDirection: 'row', alignItems: 'center', gap: 16, marginBottom: 16},
  title: {...typography.title.DarkSemiBold, flex: 1},
});
