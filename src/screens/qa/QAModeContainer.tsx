import {observer} from 'mobx-react-lite';
import type {ReactNode} from 'react';
import {StyleSheet} from 'react-native';
import {Text} from '@/components/common/Text';
import {useStore} from '@/stores/useStore';
import {typography} from '@/theme/typography';

/** In QA mode, a label over every screen. A tap on it switches the language. */
export const QAModeContainer = observer(function QAModeContainer({
  children,
}: {
  children: ReactNode;
}) {
  const {qaMode, toggleQALanguage} = useStore();
  return (
    <>
      {children}
      {qaMode && (
        <>
          <Text accessibilityRole="button" onPress={toggleQALanguage} style={styles.language}>
            change_language
          </Text>
          <Text style={styles.marker}>qa_mode</Text>
        </>
      )}
    </>
  );
});

const MARGIN = 15;

const styles = StyleSheet.create({
  language: {
    ...typography.body_medium.RedMedium,
    position: 'absolute',
    bottom: MARGIN,
    left: MARGIN,
  },
  marker: {
    ...typography.caption.RedMedium,
    position: 'absolute',
    bottom: MARGIN,
    right: MARGIN,
    pointerEvents: 'none',
  },
});
