/*
 * Reveals the reasons and consequences of a finding by animating the height of a clipping window.
 * The texts stay mounted in an inner view that is measured through onLayout, and that measurement
 * becomes the open height. The parent owns the animated value, so this part moves in step with
 * whatever else the parent drives by it.
 */
import {useState} from 'react';
import {Animated, StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {typography} from '@/theme/typography';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';
import type {AssessmentFinding} from '../../service/results';

/**
 * The reasons serve as React keys, so they must differ within one finding.
 */
interface InsightContentProps extends Pick<AssessmentFinding, 'why' | 'consequences'> {
  /**
   * Takes the closed texts away from screen readers, which could otherwise still reach them, as
   * they are clipped and not unmounted.
   */
  isOpen: boolean;
  /** From 0 (closed) to 1. */
  openness: Animated.Value;
}

/** The texts of a finding, which slide out from under its title. */
export function InsightContent({why, consequences, isOpen, openness}: InsightContentProps) {
  // Stays 0 until the first layout, so an item that starts open has no height until then. A later
  // layout, such as after the text wraps differently, updates it.
  const [fullHeight, setFullHeight] = useState(0);
  // With a full height of 300, an openness of 0.5 gives 150. Height is a layout property, which
  // the native driver can't animate, so the value has to be driven from JavaScript.
  const height = openness.interpolate({inputRange: [0, 1], outputRange: [0, fullHeight]});
  return (
    <Animated.View aria-hidden={!isOpen} style={[styles.window, {height}]}>
      <View
        onLayout={({nativeEvent}) => setFullHeight(nativeEvent.layout.height)}
        style={styles.content}
      >
        <Text
          accessibilityRole="header"
          isNotTranslated
          style={styles.heading}
          testID={vexaAutomationIDs.insightsItemWhyTitle}
        >
          Why
        </Text>
        {why.map((reason, index) => (
          <Text
            isNotTranslated
            key={reason}
            style={styles.paragraph}
            testID={`${vexaAutomationIDs.insightsItemWhyText}_${index + 1}`}
          >
            {`• ${reason}`}
          </Text>
        ))}
        <Text
          accessibilityRole="header"
          isNotTranslated
          style={styles.heading}
          testID={vexaAutomationIDs.insightsItemConsequencesTitle}
        >
          Consequences
        </Text>
        <Text
          isNotTranslated
          style={styles.paragraph}
          testID={vexaAutomationIDs.insightsItemConsequencesText}
        >
          {consequences}
        </Text>
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  window: {overflow: 'hidden'},
  // Outside the card's flow it keeps its whole height, however little of it shows.
  content: {position: 'absolute', width: '100%', paddingTop: 24},
  heading: {...typography.body_large.DarkSemiBold, marginBottom: 4},
  paragraph: {...typography.body_medium.GreyRegular, marginBottom: 16},
});
