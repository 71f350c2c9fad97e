import {
  CommonActions,
  type NavigationProp,
  useIsFocused,
  useNavigation,
} from '@react-navigation/native';
import {useCallback, useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {IconButton} from '@/components/common/IconButton';
import {Text} from '@/components/common/Text';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {Button} from '@/components/molecules/Button';
import {FootedPage} from '@/components/templates/FootedPage';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {DFU_DISMISS_ANIMATION} from '@/device/firmwareRelease';
import {useBackHandler} from '@/hooks/useBackHandler';
import {useTimeout} from '@/hooks/useTimeout';
import {isSetupOpen} from '@/services/navigation/navigationUtils';
import type {RootStackParams} from '@/services/navigation/routes';
import {DFUState} from '@/stores/peripheral/DfuManager';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {calcHeight} from '@/utils/sizeUtils';
import {AnimationSection} from './AnimationSection';
import {Checks} from './Checks';
import {TopSection} from './TopSection';
import {useUpdateRetry} from './useUpdateRetry';

/** Over the whole app while the sensor gets new firmware, and until a failed update was tried again. */
export const DFUModal = withStores(function DFUModal({store}: StoreProps) {
  const navigation = useNavigation<NavigationProp<RootStackParams>>();
  const isFocused = useIsFocused();
  const {top} = useSafeAreaInsets();
  const {state, isInDfu, progress, loading, needsDfuBatteryLow} = store.peripheralStore.dfuManager;
  const {hasRetried, tryAgain, connectionErrorDialog} = useUpdateRetry(store);

  const hasFailed = state === DFUState.Failed;
  // A sensor that can't be updated must not keep its owner from the app.
  const canLeave = hasFailed && hasRetried && !loading;
  useBackHandler(() => !canLeave);

  const leave = useCallback(() => {
    if (navigation.canGoBack()) {
      navigation.goBack();
    }
  }, [navigation]);
  useTimeout(leave, state === DFUState.Finished && isFocused ? DFU_DISMISS_ANIMATION : null);
  // When a user signs out during an update, it ends without a message for the next one.
  const isAbandoned = state === DFUState.NotStarted && !isInDfu;
  useEffect(() => {
    // The page beneath asks for the charger.
    if ((needsDfuBatteryLow || isAbandoned) && isFocused) {
      leave();
    }
  }, [needsDfuBatteryLow, isAbandoned, isFocused, leave]);

  const contactSupport = () => {
    if (isSetupOpen()) {
      // New users keep their place in it.
      navigation.navigate('SettingsStack', {screen: 'ContactUs'});
      return;
    }
    const support = {name: 'SettingsStack', params: {screen: 'ContactUs'}};
    const routes = [{name: 'MainStack'}, {name: 'DFUModal'}, support];
    navigation.dispatch(CommonActions.reset({index: 2, routes}));
  };

  return (
    <>
      <FootedPage
        foot={
          hasFailed ? (
            <>
              <Button
                analyticsProps={{
                  type: AnalyticEvents.try_again_tapped,
                  screen: AnalyticScreens.FwUpgrade,
                }}
                loading={{status: loading}}
                onPress={tryAgain}
              >
                try_again
              </Button>
              <Button
                analyticsProps={{
                  type: AnalyticEvents.contact_support_tapped,
                  screen: AnalyticScreens.FwUpgrade,
                }}
                btnStyle={styles.supportButton}
                mode="secondary"
                onPress={contactSupport}
              >
                contact_support
              </Button>
            </>
          ) : (
            <Text isNotTranslated style={styles.percentage} testID="FwUpgrade_progress">
              {`${progress}%`}
            </Text>
          )
        }
        style={{paddingTop: top}}
      >
        <View style={styles.band}>
          {canLeave && <IconButton onPress={leave} style={styles.back} />}
        </View>
        <View style={styles.top}>
          <TopSection state={state} />
          {hasFailed && <Checks />}
        </View>
        <AnimationSection progress={progress} state={state} style={styles.animation} />
      </FootedPage>
      {connectionErrorDialog}
    </>
  );
});

const styles = StyleSheet.create({
  band: {flexGrow: 0.9, justifyContent: 'center', minHeight: 24, paddingHorizontal: 16},
  back: {borderRadius: 8, backgroundColor: colors.light_grey2},
  top: {flexGrow: 2.6},
  animation: {flexGrow: 2.8},
  percentage: {
    ...typography.h4.DarkMedium,
    paddingVertical: calcHeight(32),
    textAlign: 'center',
  },
  supportButton: {backgroundColor: 'transparent'},
});
