/*
 * Shows one IconButton for each value of IconButtonModes, so a mode added there appears here by
 * itself.
 */
import {StyleSheet, View} from 'react-native';
import {IconButton} from '@/components/common/IconButton';
import {IconButtonModes} from '@/components/common/iconButtonModes';
import {Sample} from '../Sample';

export default function IconButtons() {
  return (
    <View style={styles.modes}>
      {Object.values(IconButtonModes).map(mode => (
        <Sample key={mode} name={mode}>
          <IconButton
            mode={mode}
            onPress={() => {}}
            style={mode === 'back_white' && styles.darkGround}
          />
        </Sample>
      ))}
    </View>
  );
}

/**
 * The dark ground is applied to back_white alone; other modes get false, which React Native
 * ignores as a style.
 */
const styles = StyleSheet.create({
  modes: {flexDirection: 'row', flexWrap: 'wrap'},
  darkGround: {borderRadius: 8, backgroundColor: '#202130'},
});
