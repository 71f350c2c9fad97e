import {StyleSheet} from 'react-native';
import {LiveRegion} from '@/components/common/LiveRegion';
import {Text} from '@/components/common/Text';
import {BRAND_NAME} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {StartingPoint} from '@/constants/connectionFlowConstants';
import type {TextKey} from '@/i18n/i18n';
import {phone} from '@/platform/phone';
import {typography} from '@/theme/typography';
import {ProgressMarker} from './progressMarker';

interface TextAreaProps {
  marker: ProgressMarker;
  startingPoint?: StartingPoint;
}

/** What the user is to do in a step of the pairing. While the sensor is searched, that is nothing. */
export function TextArea({marker, startingPoint}: TextAreaProps) {
  switch (marker) {
    case ProgressMarker.Cta:
      return (
        <StepText
          description={phone.os === 'android' ? 'enable_bluetooth_location' : 'enable_bluetooth'}
          descriptionId={automationIDs.pairingSensorDescription}
          title={
            startingPoint === StartingPoint.PIKOnboarding ? 'last_step_title' : 'lets_pair_title'
          }
          titleId={automationIDs.pairingSensorTitle}
        />
      );
    case ProgressMarker.TurnOn:
      return (
        <StepText
          description="turn_on_your_sensor_description"
          descriptionId={automationIDs.turnOnSensorDescription}
          title="turn_on_your_sensor_title"
          titleId={automationIDs.turnOnSensorTitle}
        />
      );
    case ProgressMarker.Success:
    case ProgressMarker.Done:
      return <StepText title="good_to_go" titleId={automationIDs.pairingSensorTitle} />;
    default:
      return null;
  }
}

interface StepTextProps {
  title: TextKey;
  titleId: string;
  description?: TextKey;
  descriptionId?: string;
}

const StepText = ({title, titleId, description, descriptionId}: StepTextProps) => (
  <LiveRegion style={styles.column}>
    <Text accessibilityRole="header" style={styles.title} testID={titleId}>
      {title}
    </Text>
    {description && (
      <Text options={{brand: BRAND_NAME}} style={styles.description} testID={descriptionId}>
        {description}
      </Text>
    )}
  </LiveRegion>
);

const styles = StyleSheet.create({
  column: {alignItems: 'center', gap: 12, paddingHorizontal: 32},
  title: {...typography.title.DarkSemiBold, textAlign: 'center'},
  description: {...typography.body_large.DarkGreyRegular, textAlign: 'center'},
});
