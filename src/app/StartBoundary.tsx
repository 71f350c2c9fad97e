import {reloadAppAsync} from 'expo';
import {Component, type ReactNode} from 'react';
import {Pressable, StyleSheet, Text, View} from 'react-native';
import {colors} from '@/theme/colors';

/** Not from the catalogue: it is part of what may be missing. */
const TEXTS = {
  title: 'Oops...',
  message: 'Something went wrong, please try again',
  button: 'Start again',
};

interface State {
  hasFailed: boolean;
}

/**
 * The way on when the app can't even load. Everything later is up to `ErrorBoundary`, which has the app's
 * own texts and buttons.
 */
export class StartBoundary extends Component<{children: ReactNode}, State> {
  override state = {hasFailed: false};

  static getDerivedStateFromError = () => ({hasFailed: true});

  override render(): ReactNode {
    if (!this.state.hasFailed) {
      return this.props.children;
    }
    return (
      <View style={styles.page}>
        <Text accessibilityRole="header" style={styles.title}>
          {TEXTS.title}
        </Text>
        <Text style={styles.text}>{TEXTS.message}</Text>
        <Pressable
          accessibilityRole="button"
          onPress={() => void reloadAppAsync()}
          style={styles.button}
        >
          <Text style={styles.label}>{TEXTS.button}</Text>
        </Pressable>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    padding: 24,
    backgroundColor: colors.white,
  },
  title: {fontSize: 24, fontWeight: '600', color: colors.black},
  text: {fontSize: 16, textAlign: 'center', color: colors.black},
  button: {
    alignSelf: 'stretch',
    alignItems: 'center',
    marginTop: 16,
    padding: 16,
    borderRadius: 8,
    backgroundColor: colors.primary,
  },
  label: {fontSize: 16, fontWeight: '600', color: colors.white},
});
