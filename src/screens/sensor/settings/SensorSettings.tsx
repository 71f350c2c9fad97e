import {type NavigationProp, useNavigation} from '@react-navigation/native';
import {ScrollView, StyleSheet, View} from 'react-native';
import {Divider} from '@/components/common/Divider';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {automationIDs} from '@/constants/automationIDs';
import {useTavo} from '@/hooks/useTavo';
import type {SettingsStackParams} from '@/services/navigation/routes';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {colors} from '@/theme/colors';
import {getShownRange} from './getShownRange';
import {NotConnectedMessage} from './NotConnectedMessage';
import {SensorSettingsCard} from './SensorSettingsCard';
import {Strength} from './Strength';
import {useVibrationPatternsDialog} from './useVibrationPatternsDialog';
import {useVibrationSettings} from './useVibrationSettings';
import {VibrationPatternCard} from './VibrationPatternCard';

/** When and how the sensor warns of slouching. */
export const SensorSettings = withStores(function SensorSettings({store}: StoreProps) {
  const {navigate} = useNavigation<NavigationProp<SettingsStackParams>>();
  const disabled = !useTavo().isConnected;
  const paddingBottom = useBottomInset();
  const vibration = useVibrationSettings();
  const {dialog, togglePatternModalVisible, activePatternTitle} =
    useVibrationPatternsDialog(vibration);
  const {isVibrationPatternChangeEnabled = true, isRangeChangeEnabled = true} =
    FirebaseRCService.getFeatureFlags().deviceConfig ?? {};
  return (
    <View style={styles.screen}>
      <ScrollView contentContainerStyle={[styles.settings, !disabled && {paddingBottom}]}>
        <Strength
          active={vibration.strength}
          disabled={disabled}
          onPress={vibration.handleStrengthChange}
        />
        <Divider />
        {isVibrationPatternChangeEnabled && (
          <VibrationPatternCard
            activePatternTitle={activePatternTitle}
            disabled={disabled}
            onPress={() => togglePatternModalVisible(true)}
          />
        )}
        {isVibrationPatternChangeEnabled && isRangeChangeEnabled && <Divider />}
        {isRangeChangeEnabled && (
          <SensorSettingsCard
            actionTitle={String(getShownRange(store.userStore))}
            disabled={disabled}
            isActionTitleNotTranslated
            onPress={() => navigate('Range')}
            testIdActionTitle={automationIDs.sensorSettingsRangeValueTitle}
            testIdArrowIcon={automationIDs.sensorSettingsRangeArrowIcon}
            testIdTitle={automationIDs.sensorSettingsRangeTitle}
            title="upright_range"
          />
        )}
        <Divider />
        <NotConnectedMessage disabled={disabled} />
      </ScrollView>
      {dialog}
    </View>
  );
});

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colors.white},
  settings: {flexGrow: 1},
});
