import {observer} from 'mobx-react-lite';
import {useEffect, useEffectEvent} from 'react';
import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {VexaActionButton} from '@/components/common/VexaActionButton';
import {typography} from '@/theme/typography';
import {FLOW_PARTS} from '../../flow/flowParts';
import {useVexaRootStore} from '../../root/useVexaRootStore';

interface ErrorContainerProps {
  /** The internet is down, or the assessment service can't be reached. */
  withError: boolean;
  isInternetDown: boolean;
  isServerReachable: boolean;
  /** There has been an error since the flow was last on show. */
  errorOccurred: boolean;
  hideErrorScreen: () => void;
  onAbort: () => void;
}

/** Stands in for the assessment while it can't go on. */
export const ErrorContainer = observer(function ErrorContainer({
  withError,
  isInternetDown,
  errorOccurred,
  hideErrorScreen,
  onAbort,
}: ErrorContainerProps) {
  const {flowHandler, assessmentErrorRecovery} = useVexaRootStore();
  const isFilming = flowHandler.currentFlowPart === FLOW_PARTS.ASSESSMENT;

  const follow = useEffectEvent(() => {
    if (withError) {
      return assessmentErrorRecovery.handleOnError();
    }
    assessmentErrorRecovery.handleOnRecovery();
    if (!isFilming) {
      hideErrorScreen();
    }
    return undefined;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them is a change that the effect tells of
  useEffect(() => follow(), [withError, errorOccurred]);

  return (
    <View style={styles.page}>
      <Text isNotTranslated style={typography.title.DarkSemiBold}>
        {isInternetDown ? 'No internet connection' : 'Our server is feeling\n a little down...'}
      </Text>
      {isFilming && !withError && <VexaActionButton buttonText="Exit" onPress={onAbort} />}
    </View>
  );
});

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24},
});
