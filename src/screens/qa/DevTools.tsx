import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {Button} from '@/components/molecules/Button';
import {ButtonSize} from '@/components/molecules/getButtonProperties';
import {type PlanToolProps, QAMSKTool} from './QAMSKTool';

/** In QA mode, the testers' tools of the exercise programs. */
export function DevTools({qaMode, ...tool}: PlanToolProps & {qaMode: boolean}) {
  const [isOpen, setIsOpen] = useState(false);
  if (!qaMode) {
    return null;
  }
  return (
    <View>
      <Button
        isNotTranslated
        onPress={() => setIsOpen(!isOpen)}
        size={ButtonSize.small}
        style={styles.button}
        triggerAnalytics={false}
      >
        Tools
      </Button>
      {isOpen && <QAMSKTool {...tool} />}
    </View>
  );
}

const styles = StyleSheet.create({button: {alignSelf: 'center', marginVertical: 4}});
