import {useNavigation} from '@react-navigation/native';
import {Fragment, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Divider} from '@/components/common/Divider';
import {Text} from '@/components/common/Text';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {brandIcons} from '@/components/icons/brandIcons';
import {Button} from '@/components/molecules/Button';
import {FootedPage} from '@/components/templates/FootedPage';
import {SCREEN_WIDTH} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {StartingPoint} from '@/constants/connectionFlowConstants';
import type {TextKey} from '@/i18n/i18n';
import {Analytics} from '@/services/analytics/Analytics';
import {MobileDevice} from '@/services/phone/MobileDevice';
import {typography} from '@/theme/typography';
import {calcHeight} from '@/utils/sizeUtils';
import {leavePairedSensor} from './leavePairedSensor';

/** Which sensor the user has paired, and the way to another one. */
export const MySensor = withStores(function MySensor({store}: StoreProps) {
  const navigation = useNavigation();
  const [paired] = store.userStore.pairedDevices ?? [];
  const [sensor] = Object.values(paired ?? {});
  const [isLeaving, setIsLeaving] = useState(false);

  const onSensorConnectPress = async (isDevice: boolean) => {
    void Analytics.sendEvent(
      isDevice ? AnalyticEvents.pair_new_sensor_tapped : AnalyticEvents.pair_no_sensor_tapped,
      {screenName: AnalyticScreens.settingsMySensor},
    );
    if (isDevice) {
      setIsLeaving(true);
      await leavePairedSensor(store);
      setIsLeaving(false);
      // The server may take its time.
      if (!navigation.isFocused()) {
        return;
      }
    }
    navigation.navigate('ConnectionStack', {
      screen: 'PairAndConnect',
      params: {startingPoint: StartingPoint.SettingsScreen},
    });
  };

  return (
    <Device
      {...sensor}
      isDevice={paired !== undefined}
      isLeaving={isLeaving}
      onSensorConnectPress={onSensorConnectPress}
    />
  );
});

interface DeviceProps {
  name?: string;
  fw?: string;
  hw?: string;
  isDevice: boolean;
  /** The last sensor is being given up. */
  isLeaving: boolean;
  onSensorConnectPress: (isDevice: boolean) => void;
}

function Device({name, fw, hw, isDevice, isLeaving, onSensorConnectPress}: DeviceProps) {
  const rows: SensorInfoRowProps[] = [
    {
      title: 'your_sensor',
      value: name,
      testIDTitle: automationIDs.mySensorInfoSensorTitle,
      testIDValue: automationIDs.mySensorInfoSensorValueTitle,
    },
    {
      title: 'firmware_version',
      value: fw,
      testIDTitle: automationIDs.mySensorInfoFirmwareVersionTitle,
      testIDValue: automationIDs.mySensorInfoFirmwareVersionValueTitle,
    },
    {
      title: 'hardware_version',
      value: hw,
      testIDTitle: automationIDs.mySensorInfoHardwareVersionTitle,
      testIDValue: automationIDs.mySensorInfoHardwareVersionValueTitle,
    },
    {
      title: 'release_version',
      value: MobileDevice.deviceVersion,
      testIDTitle: automationIDs.mySensorInfoReleaseVersionTitle,
      testIDValue: automationIDs.mySensorInfoReleaseVersionValueTitle,
    },
  ];
  const Picture = isDevice ? brandIcons.IconDevice : brandIcons.IconNoDevice;
  return (
    <FootedPage
      foot={
        <Button
          loading={{status: isLeaving}}
          mode={isDevice ? 'secondary' : 'primary'}
          onPress={() => onSensorConnectPress(isDevice)}
          testID={automationIDs.mySensorButton}
          testIDTitle={automationIDs.mySensorButtonTitle}
          triggerAnalytics={false}
        >
          {isDevice ? 'pair_new_sensor' : 'lets_pair_title'}
        </Button>
      }
    >
      <SvgView
        svg={<Picture height={PICTURE_HEIGHT} preserveAspectRatio="xMidYMid slice" width="100%" />}
        testID={automationIDs.mySensorImage}
      />
      {isDevice ? (
        <View style={styles.rows}>
          {rows.map((row, index) => (
            <Fragment key={row.title}>
              {index > 0 && <Divider />}
              <SensorInfoRow {...row} />
            </Fragment>
          ))}
        </View>
      ) : (
        <Text
          accessibilityRole="header"
          style={styles.noSensor}
          testID={automationIDs.mySensorDescription}
        >
          set_sensor
        </Text>
      )}
    </FootedPage>
  );
}

interface SensorInfoRowProps {
  title: TextKey;
  value?: string;
  testIDTitle: string;
  testIDValue: string;
}

const SensorInfoRow = ({title, value = '', testIDTitle, testIDValue}: SensorInfoRowProps) => (
  <View style={styles.row}>
    <Text style={styles.rowTitle} testID={testIDTitle}>
      {title}
    </Text>
    <Text isNotTranslated style={styles.rowValue} testID={testIDValue}>
      {value}
    </Text>
  </View>
);

const PICTURE_HEIGHT = calcHeight(260);

const styles = StyleSheet.create({
  rows: {marginTop: 16, marginHorizontal: 24},
  row: {
    flexDirection: 'row',
    // A long value goes below its title.
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    justifyContent: 'space-between',
    columnGap: 16,
    minHeight: calcHeight(60),
  },
  rowTitle: {...typography.body_medium.DarkGreyMedium, flexShrink: 1},
  rowValue: {...typography.body_large.DarkSemiBold, flexShrink: 1, textAlign: 'right'},
  noSensor: {
    ...typography.title.DarkSemiBold,
    width: SCREEN_WIDTH - 48,
    alignSelf: 'center',
    marginTop: 32,
    textAlign: 'center',
  },
});
