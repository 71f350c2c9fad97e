import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {type PlanToolProps, QAMSKTool} from './QAMSKTool';
import {SmallButton} from './SmallButton';

/** In QA mode, the testers' tools of the exercise programs. */
export function DevTools({qaMode, ...tool}: PlanToolProps & {qaMode: boolean}) {
  const [isOpen, setIsOpen] = useState(false);
  if (!qaMode) {
    return null;
  }
  return (
    <View>
      <SmallButton onPress={() => setIsOpen(!isOpen)} style={styles.toggle} title="Tools" />
      {isOpen && <QAMSKTool {...tool} />}
    </View>
  );
}

const styles = StyleSheet.create({toggle: {alignSelf: 'center', marginVertical: 4}});
