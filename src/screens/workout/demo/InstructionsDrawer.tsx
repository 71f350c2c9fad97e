/*
 * Shows the exercise's description and instructions in a part of the card that glides open and
 * shut. The parent owns isOpen; this component turns it into an animated height limit, and the
 * texts scroll when they don't fit.
 */
import {Animated, Easing, ScrollView, StyleSheet} from 'react-native';
import {Text} from '@/components/common/Text';
import {automationIDs} from '@/constants/automationIDs';
import {DRAWER_ANIM_DURATION, DRAWER_MAX_HEIGHT} from '@/constants/trainingConstants';
import {useGlide} from '@/hooks/useGlide';
import {typography} from '@/theme/typography';

interface InstructionsDrawerProps {
  isOpen: boolean;
  /** Both texts are shown as they are. */
  description: string;
  /**
   * May be empty; the paragraph is then left out.
   */
  instructions: string;
}

/** What the exercise is and how it is done. */
export function InstructionsDrawer({isOpen, description, instructions}: InstructionsDrawerProps) {
  // The native driver can't animate layout properties such as maxHeight, so it stays off. Starting
  // from 1, a closed drawer has no way to travel on its first render.
  const maxHeight = useGlide(isOpen ? DRAWER_MAX_HEIGHT : 1, {
    from: 1,
    duration: DRAWER_ANIM_DURATION,
    easing: Easing.linear,
    useNativeDriver: false,
  });

  // The texts stay mounted while the drawer is shut, so aria-hidden has to keep them from screen
  // readers.
  return (
    <Animated.View aria-hidden={!isOpen} style={[styles.drawer, {maxHeight}]}>
      <ScrollView contentContainerStyle={styles.texts}>
        <Text
          accessibilityRole="header"
          style={typography.body_medium.DarkSemiBold}
          testID={automationIDs.lowerFoldTitle}
        >
          instructions
        </Text>
        <Text isNotTranslated style={styles.text} testID={automationIDs.lowerFoldTextDesc}>
          {description}
        </Text>
        {!!instructions && (
          <Text isNotTranslated style={styles.text} testID={automationIDs.lowerFoldText}>
            {instructions}
          </Text>
        )}
      </ScrollView>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  drawer: {flexShrink: 1, overflow: 'hidden'},
  texts: {gap: 8, paddingBottom: 16},
  text: typography.body_medium.DarkGreyRegular,
});
