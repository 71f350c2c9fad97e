import {StyleSheet, View} from 'react-native';
import {Alert} from '@/components/dialogs/alerts/Alert';
import * as presets from '@/components/dialogs/alerts/presets';
import {useAlert} from '@/components/dialogs/alerts/useAlert';
import {Sample} from '../Sample';

/** Every alert in place. Its button shows it as users get it. */
export default function Alerts() {
  const {alert, setAlertProps, toggleAlert} = useAlert();
  return (
    <View style={styles.page}>
      {Object.entries(presets).map(([name, preset]) => (
        <Sample key={name} name={name}>
          <Alert
            {...preset}
            isVisible
            modal={false}
            onGotIt={() => {
              setAlertProps(preset);
              toggleAlert(true);
            }}
            title={preset.title ?? 'empty'}
          />
        </Sample>
      ))}
      {alert}
    </View>
  );
}

// White alerts would not be seen on white.
const styles = StyleSheet.create({page: {backgroundColor: '#f2f2f2'}});
