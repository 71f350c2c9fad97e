/*
 * Asks for the difficulty and the pain of a workout on two sliders and sends the answers off. Each
 * slider has its own `useAnswer` state. Letting go of the first opens the second question, and
 * once both are answered the submit button appears, with a field for a message to the coach where
 * that applies. `submit` then stores the feedback, closes the sheet, sends the message and the
 * analytics, and replaces the navigation state with the success page.
 */
import {type NavigationProp, type ParamListBase, useNavigation} from '@react-navigation/native';
import {useRef, useState} from 'react';
import {ScrollView, type ScrollViewInstance, StyleSheet, View} from 'react-native';
import {Divider} from '@/components/common/Divider';
import {Text} from '@/components/common/Text';
import type {SheetControl} from '@/components/dialogs/modal/Modal';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {Button} from '@/components/molecules/Button';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import type {TextKey} from '@/i18n/i18n';
import {Analytics} from '@/services/analytics/Analytics';
import {CoachNotes} from '@/services/chat/CoachNotes';
import {useStore} from '@/stores/useStore';
import {LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {useWorkout} from '../useWorkout';
import {FIRST_ANSWER, Question} from './Question';
import {QuestionTextAnswer} from './QuestionTextAnswer';
import {Reveal} from './Reveal';
import {WorkoutModal} from './WorkoutModal';

interface WorkoutDialogProps extends SheetControl {
  playlistId: number;
  title: TextKey;
  buttonTitle: TextKey;
  difficultyQuestionTitle: TextKey;
  painQuestionTitle: TextKey;
  /**
   * Called with false on submit, to close the sheet.
   */
  toggleDialog: (isVisible: boolean) => void;
  onSubmit?: () => void;
  /** For the page that follows. */
  audioUrl: string;
  /** Users of the camera program have no coach. */
  isZNTSensorless: boolean;
}

/**
 * The two flags are separate because touching a slider only changes its look, while letting it go
 * opens the next part of the dialog.
 */
interface Answer {
  value: number;
  /** The slider has been let go: the question is answered. */
  isDirty: boolean;
  /** The slider has been touched. */
  isStart: boolean;
}

/**
 * The starting state of both questions. The value alone can't show whether there is an answer,
 * since a user may well choose 5, so `isDirty` has to tell. Updates copy this object and must
 * never change it in place.
 */
const UNANSWERED: Answer = {value: FIRST_ANSWER, isDirty: false, isStart: false};

/** ms until the button comes, so that the user first sees their second answer. */
const BUTTON_DELAY = 900;

const {playlistSummary: screenName} = AnalyticScreens;

/** How hard was it, and does it hurt? One question after the other comes up. */
export function WorkoutDialog({
  playlistId,
  title,
  buttonTitle,
  difficultyQuestionTitle,
  painQuestionTitle,
  toggleDialog,
  onSubmit,
  audioUrl,
  isZNTSensorless,
  ...sheet
}: WorkoutDialogProps) {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const {userStore} = useStore();
  const {createFeedback} = useWorkout();
  const scroll = useRef<ScrollViewInstance>(null);
  const difficulty = useAnswer();
  const pain = useAnswer();
  const [message, setMessage] = useState('');
  // A ref and not state, because a second tap can run the same `submit` before the next render,
  // and would then still see the old state. It is never set back, so one mounted dialog submits
  // once.
  const isSubmitted = useRef(false);
  const paddingBottom = useBottomInset();
  // Neither flag goes back to false, so the button stays while the user corrects an answer. Its
  // `Reveal` waits 900 ms and grows for 300 ms, so it has its full height about 1200 ms after it
  // is laid out.
  const isAnswered = difficulty.answer.isDirty && pain.answer.isDirty;

  // Runs the whole end of the dialog in one go. Nothing in it is awaited, so a slow request
  // doesn't hold up the change of page.
  const submit = () => {
    // The second tap of a double tap comes before the sheet has gone.
    if (isSubmitted.current) {
      return;
    }
    // Set before any other step, so that a repeated call can't store feedback or send events
    // twice.
    isSubmitted.current = true;
    const [difficultyRate, painRate] = [difficulty.answer.value, pain.answer.value];
    // The time of submitting in UTC, not the time at which the sliders were moved.
    const dt = new Date().toISOString();
    // Takes a list, here with a single entry that holds both ratings of this playlist.
    createFeedback([{playlistId, difficulty: difficultyRate, pain: painRate, dt}]);
    onSubmit?.();
    toggleDialog(false);
    const userId = userStore.currentUser?.userId;
    // The message is optional, and the note needs a user to belong to. If either is missing, the
    // ratings are still stored and the page still changes.
    if (message && userId) {
      void CoachNotes.send({userId: String(userId), text: message});
    }
    void Analytics.sendEvent(AnalyticEvents.playlist_summary_difficulty_rate, {
      screenName,
      value: difficultyRate,
    });
    void Analytics.sendEvent(AnalyticEvents.playlist_summary_pain_rate, {
      screenName,
      value: painRate,
    });
    // Nothing leads back into the exercise.
    navigation.reset({index: 0, routes: [{name: 'WorkoutSuccess', params: {audioUrl}}]});
  };

  // Passed to the scroll view for changes of both content and layout. A growing `Reveal` changes
  // the content's height step by step, so the view follows it down to the new question or button.
  // The ref is null until the scroll view is mounted.
  const showNewest = () => scroll.current?.scrollToEnd();

  return (
    <WorkoutModal {...sheet} displayName="WorkOutDialog">
      <Text
        accessibilityRole="header"
        maxFontSizeMultiplier={LABEL_SIZE_LIMIT}
        style={styles.title}
        testID={automationIDs.workoutSummaryTitle}
      >
        {title}
      </Text>
      <ScrollView
        bounces={false}
        contentContainerStyle={{paddingBottom}}
        keyboardShouldPersistTaps="handled"
        onContentSizeChange={showNewest}
        // The keyboard takes a part of the room.
        onLayout={showNewest}
        ref={scroll}
        style={styles.questions}
      >
        <Divider />
        <Question
          isDragging={difficulty.answer.isStart}
          labelLeft="super_easy"
          labelRight="very_hard"
          onChange={difficulty.set}
          setStart={difficulty.start}
          testIDLabelLeft={automationIDs.workoutSummaryQuestionLabelLeft1}
          testIDLabelRight={automationIDs.workoutSummaryQuestionLabelRight1}
          testIDSlider={automationIDs.workoutSummaryQuestionSlider1}
          testIDTitle={automationIDs.workoutSummaryQuestionTitle1}
          title={difficultyQuestionTitle}
        />
        <Reveal isOpen={difficulty.answer.isDirty}>
          <Divider />
          <Question
            isDragging={pain.answer.isStart}
            labelLeft="no_pain"
            labelRight="unbearable"
            onChange={pain.set}
            setStart={pain.start}
            testIDLabelLeft={automationIDs.workoutSummaryQuestionLabelLeft2}
            testIDLabelRight={automationIDs.workoutSummaryQuestionLabelRight2}
            testIDSlider={automationIDs.workoutSummaryQuestionSlider2}
            testIDTitle={automationIDs.workoutSummaryQuestionTitle2}
            title={painQuestionTitle}
          />
        </Reveal>
        <Reveal delay={BUTTON_DELAY} isOpen={isAnswered}>
          <View>
            <Divider />
            <QuestionTextAnswer
              handleMessageChange={setMessage}
              isDisplay={!isZNTSensorless}
              placeholder="share_text_with_coach_placeholder"
              title="share_text_with_coach"
            />
            <Button
              disabled={!isAnswered}
              onPress={submit}
              style={styles.button}
              testID={automationIDs.workoutSummaryButton}
              testIDTitle={automationIDs.workoutSummaryButtonTitle}
              triggerAnalytics={false}
            >
              {buttonTitle}
            </Button>
          </View>
        </Reveal>
      </ScrollView>
    </WorkoutModal>
  );
}

/**
 * Holds the state of one slider. Both setters build on the current state and not on the rendered
 * one, so a touch and a release that come before the next render don't undo each other. For
 * example, `start` and then `set(7)` give value 7 with both flags true.
 */
function useAnswer() {
  const [answer, setAnswer] = useState(UNANSWERED);
  return {
    answer,
    start: () => setAnswer(current => ({...current, isStart: true})),
    set: (value: number) => setAnswer(current => ({...current, value, isDirty: true})),
  };
}

const styles = StyleSheet.create({
  title: {
    ...typography.title.DarkSemiBold,
    marginVertical: 20,
    marginHorizontal: 24,
    textAlign: 'center',
  },
  questions: {flexGrow: 0},
  button: {margin: 24},
});
