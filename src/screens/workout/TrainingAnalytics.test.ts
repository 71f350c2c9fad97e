/*
 * Checks which calls TrainingAnalytics makes to Analytics and to EventReportingService for a
 * skipped exercise and a completed lesson. Both services are replaced by spies, so the assertions
 * look at names, payloads and order alone.
 */
import {Analytics} from '@/services/analytics/Analytics';
import {EventReportingService} from '@/services/eventReporting/EventReportingService';
import {TrainingAnalytics} from './TrainingAnalytics';

const bridge = {id: 4, code: 'bridge', title: 'Bridge', ordinal: 2, sets: 3, reps: 10};
/**
 * There are sets but no reps, and both are needed to count as an exercise, so this item is
 * described as a lesson.
 */
const lesson = {id: 5, code: 'l1', title: 'Breathe', ordinal: 3, type: 'education_video', sets: 3};

/**
 * Both spies resolve at once, so the real senders don't run.
 */
const listen = () => ({
  events: jest.spyOn(Analytics, 'sendEvent').mockResolvedValue(),
  actions: jest.spyOn(EventReportingService, 'sendEvent').mockResolvedValue(),
});

// Without this the calls of one test would still be counted in the next.
afterEach(() => jest.restoreAllMocks());

it('reports a skipped exercise, also when nobody counted', () => {
  const {events, actions} = listen();
  new TrainingAnalytics(bridge, 'Sensor Exercise').skipExercise('', false, false);
  expect(events.mock.lastCall).toEqual([
    'playlist_exercise_skip',
    {
      screenName: 'Sensor Exercise',
      exerciseCode: 'bridge',
      exerciseName: 'Bridge',
      exerciseSetNumber: 3,
      exerciseRepetitionsNumber: 10,
      exerciseSetNumberDone: false,
      exerciseRepetitionsNumberDone: false,
    },
  ]);
  // The backend gets the item's id and the action, not the analytics name.
  expect(actions.mock.calls).toEqual([[4, 'skip']]);
});

it('reports a lesson by its own names, and where in the plan it was', () => {
  const {events, actions} = listen();
  new TrainingAnalytics(lesson, 'Exercise Education').completeEducation();
  expect(events.mock.calls).toEqual([
    [
      'playlist_education_complete',
      {
        screenName: 'Exercise Education',
        educationCode: 'l1',
        educationName: 'Breathe',
        educationType: 'video',
      },
    ],
    [
      'playlist_education_complete',
      {
        exeId: 5,
        exeName: 'Breathe',
        exeOrdinal: 3,
        exerciseType: 'exercise_type: with_sensor',
        exerciseMode: 'exercise_mode: without_sensor',
      },
    ],
  ]);
  // Two analytics events go out for one completion, but the backend hears of it once.
  expect(actions.mock.calls).toEqual([[5, 'complete']]);
});
