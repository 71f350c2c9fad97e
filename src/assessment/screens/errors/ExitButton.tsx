import {useState} from 'react';
import {StyleSheet} from 'react-native';
import {VexaActionButton} from '@/components/common/VexaActionButton';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {VexaAnalyticScreens} from '../../analytics/vocabulary';
import {AssessmentExitDialog} from '../dialogs';

export interface ExitButtonProps {
  onPress: () => void;
  /** The assessment could still go on, so the user is asked first. */
  withQuestion: boolean;
}

/** The way on for whoever has to wait; at the bottom of a column. */
export function ExitButton({onPress, withQuestion}: ExitButtonProps) {
  const [isAsked, setIsAsked] = useState(false);
  return (
    <>
      <VexaActionButton
        buttonContainerStyle={styles.button}
        buttonText="Exit"
        buttonTextStyle={typography.body_large.WhiteSemiBold}
        onPress={withQuestion ? () => setIsAsked(true) : onPress}
      />
      <AssessmentExitDialog
        isVisible={isAsked}
        onClose={() => setIsAsked(false)}
        onExit={() => {
          setIsAsked(false);
          onPress();
        }}
        screenName={VexaAnalyticScreens.errorAssessment}
      />
    </>
  );
}

const styles = StyleSheet.create({
  button: {
    minWidth: 200,
    marginTop: 'auto',
    marginBottom: 48,
    backgroundColor: colors.primary,
  },
});
