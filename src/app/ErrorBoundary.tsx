import {reloadAppAsync} from 'expo';
import {Component, type ErrorInfo, type ReactNode} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {SafeAreaView} from 'react-native-safe-area-context';
import GenericError from '@/assets/images/illustrations/GenericError.svg';
import {Text} from '@/components/common/Text';
import {picture} from '@/components/icons/picture';
import {Button} from '@/components/molecules/Button';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {useHasPictureRoom} from '@/hooks/useHasPictureRoom';
import {Logger} from '@/services/logger/Logger';
import {SentryService} from '@/services/logger/SentryService';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {unawaited} from '@/utils/unawaited';

// Imported by itself, so that a start loads no other pictures.
const GenericErrorPicture = picture(GenericError, colors.primary);
const PictureWithRoom = () => useHasPictureRoom() && <GenericErrorPicture />;

/** A line of a stack that says where in the code the error was; the others are its message. */
const FRAME = /^\s+at .*:\d+:\d+\)?$/;

interface Props {
  children: ReactNode;
  logOut: () => Promise<void>;
}

interface State {
  hasFailed: boolean;
  hasStartedAgain: boolean;
  isLeaving: boolean;
}

/**
 * Whatever a page throws, the user gets a way on: "Start again" opens the app's first page anew, and from the
 * second time on loads the whole app anew, because phones don't try code again that has failed to load. What
 * fails even then may lie in the user's own data, so they can also log out.
 */
export class ErrorBoundary extends Component<Props, State> {
  override state = {hasFailed: false, hasStartedAgain: false, isLeaving: false};

  static getDerivedStateFromError = () => ({hasFailed: true});

  override componentDidCatch(error: unknown, {componentStack}: ErrorInfo): void {
    // Not the message: it may repeat what the page showed about the user.
    const {name, stack = ''} = error instanceof Error ? error : new Error();
    const frames = stack.split('\n').filter(line => FRAME.test(line));
    Logger.log(LogSeverity.ERROR, LogTag.CONTENT, QAEvents.PAGE_ERROR, {
      error: name,
      stack: frames,
      componentStack,
    });
    SentryService.reportError(Object.assign(new Error(), {name, stack: frames.join('\n')}));
  }

  private readonly startAgain = (): void => {
    if (this.state.hasStartedAgain) {
      unawaited('Loading the app anew', reloadAppAsync());
    } else {
      this.setState({hasFailed: false, hasStartedAgain: true});
    }
  };

  private readonly logOut = async (): Promise<void> => {
    this.setState({isLeaving: true});
    try {
      await this.props.logOut();
    } finally {
      this.setState({hasFailed: false, hasStartedAgain: false, isLeaving: false});
    }
  };

  override render(): ReactNode {
    const {hasFailed, hasStartedAgain, isLeaving} = this.state;
    if (!hasFailed) {
      return this.props.children;
    }
    return (
      <SafeAreaView style={styles.page}>
        <ScrollView contentContainerStyle={styles.content}>
          <PictureWithRoom />
          <View style={styles.texts}>
            <Text accessibilityRole="header" style={[typography.title.DarkSemiBold, styles.text]}>
              oops
            </Text>
            <Text style={[typography.body_medium.DarkGreyMedium, styles.text]}>
              something_went_wrong
            </Text>
          </View>
          <Button disabled={isLeaving} onPress={this.startAgain} style={styles.button}>
            start_again
          </Button>
          {hasStartedAgain && (
            <Button
              loading={{status: isLeaving}}
              mode="secondary"
              onPress={() => unawaited('Logging out', this.logOut())}
              style={styles.button}
            >
              log_out
            </Button>
          )}
        </ScrollView>
      </SafeAreaView>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: colors.white},
  content: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 24},
  texts: {marginVertical: 24, gap: 8},
  text: {textAlign: 'center'},
  button: {alignSelf: 'stretch', marginBottom: 16},
});
