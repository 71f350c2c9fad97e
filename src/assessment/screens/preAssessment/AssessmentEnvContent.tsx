import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import type {Drawing} from '@/components/icons/Drawing';
import {useHasPictureRoom} from '@/hooks/useHasPictureRoom';
import {typography} from '@/theme/typography';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';
import {infoStyles} from './infoStyles';

interface AssessmentEnvContentProps {
  config: {title: string; description: string; tempSVG: Drawing};
}

/** One thing that the user gets ready. */
export function AssessmentEnvContent({
  config: {title, description, tempSVG: Picture},
}: AssessmentEnvContentProps) {
  const hasPictureRoom = useHasPictureRoom();
  return (
    <>
      <Text isNotTranslated style={styles.header} testID={vexaAutomationIDs.assessmentEnvHeader}>
        Before getting started...
      </Text>
      <Text
        accessibilityRole="header"
        isNotTranslated
        style={infoStyles.title}
        testID={vexaAutomationIDs.assessmentEnvTitle}
      >
        {title}
      </Text>
      <Text
        isNotTranslated
        style={infoStyles.description}
        testID={vexaAutomationIDs.assessmentEnvDescription}
      >
        {description}
      </Text>
      {hasPictureRoom && (
        <View style={infoStyles.picture}>
          <Picture height="100%" style={StyleSheet.absoluteFill} width="100%" />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  header: {...typography.body_medium.GreyMedium, marginBottom: 4},
});
