/*
 * Turns what the user does with one playlist item into analytics events and, for skips and
 * completions, into actions for the backend. Most methods pass through report, which puts the
 * item's own description in front of any extra properties. logPlaylistProgression goes to
 * Analytics directly, since it describes the place in the plan instead. An instance keeps only the
 * item and the screen name, so the calls need no particular order.
 */
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {EventType} from '@/constants/itemEventTypes';
import {LogEventProps} from '@/constants/logEventProps';
import {Analytics} from '@/services/analytics/Analytics';
import type {AnalyticsProperties} from '@/services/analytics/types';
import {EventReportingService} from '@/services/eventReporting/EventReportingService';

/** An exercise or a lesson of the current playlist. */
interface WorkoutItem {
  id: number;
  code: string;
  title: string;
  ordinal: number;
  /**
   * Lessons carry a kind after an underscore, as in "education_video".
   */
  type?: string | null;
  sets?: number | null;
  reps?: number | null;
}

interface PlanPart {
  id: number;
  name: string;
}

interface BlockPart {
  id: number;
  ordinal: number;
}

interface PlaylistPart {
  id: number;
  code: string;
  title: string;
  ordinal: number;
}

const nameMode = (isWithSensor: boolean): string =>
  isWithSensor ? LogEventProps.WITH_SENSOR : LogEventProps.WITHOUT_SENSOR;

/** Tells analytics and the care plan's backend what the user does with one item of the playlist. */
export class TrainingAnalytics {
  constructor(
    private readonly item: WorkoutItem,
    private readonly screenName: string,
  ) {}

  /**
   * The methods are arrow functions held in fields, so they can be handed over as callbacks
   * without losing the instance.
   */
  readonly sendAnalytics = (eventName: string): void => this.report(eventName);

  readonly finishExercise = (): void => this.report(AnalyticEvents.finish_exercise);

  /**
   * An empty popup name becomes undefined, the same as a missing one.
   */
  readonly restart = (popupName?: string): void =>
    this.report(AnalyticEvents.playlist_exercise_restart, {popupName: popupName || undefined});

  /** What was done of the exercise is known only with the sensor; it is false otherwise. */
  readonly skipExercise = (
    popupName: string | undefined,
    setsDone: number | false,
    repsDone: number | false,
  ): void => {
    this.report(AnalyticEvents.playlist_exercise_skip, {
      exerciseSetNumber: this.item.sets,
      exerciseRepetitionsNumber: this.item.reps,
      exerciseSetNumberDone: setsDone,
      exerciseRepetitionsNumberDone: repsDone,
      popupName: popupName || undefined,
    });
    // Skipping is one of the actions the backend is told about too; finishing and restarting go to
    // analytics alone.
    this.sendEvent(EventType.skip);
  };

  readonly errorAsset = (
    assetUrl: string | undefined,
    withSensor: boolean,
    carePlan?: PlanPart | null,
    block?: BlockPart | null,
    playlist?: PlaylistPart | null,
  ): void =>
    this.report(AnalyticEvents.exercise_asset_error, {
      assetUrl,
      withSensor,
      playlistName: playlist?.title,
      playlistCode: playlist?.code,
      playlistId: playlist?.id,
      cpId: carePlan?.id,
      cpName: carePlan?.name,
      blockId: block?.id,
      blockOrdinal: block?.ordinal,
    });

  /** Where in the plan the user is. */
  readonly logPlaylistProgression = (
    eventName: string,
    exerciseIsWithoutSensor = false,
    withSensor = false,
    carePlan?: PlanPart | null,
    block?: BlockPart | null,
    playlist?: PlaylistPart | null,
  ): void => {
    // The first flag is negative and gets inverted, the second does not. With both defaults false,
    // the type reads with_sensor and the mode without_sensor.
    void Analytics.sendEvent(eventName, {
      cpId: carePlan?.id,
      cpName: carePlan?.name,
      blockId: block?.id,
      blockOrdinal: block?.ordinal,
      plId: playlist?.id,
      plOrdinal: playlist?.ordinal,
      exeId: this.item.id,
      exeName: this.item.title,
      exeOrdinal: this.item.ordinal,
      exerciseType: `${LogEventProps.EXE_TYPE}: ${nameMode(!exerciseIsWithoutSensor)}`,
      exerciseMode: `${LogEventProps.EXE_MODE}: ${nameMode(withSensor)}`,
    });
  };

  /**
   * The promise is dropped on purpose with void: callers neither wait for the backend nor learn
   * the result.
   */
  readonly sendEvent = (action: EventType): void =>
    void EventReportingService.sendEvent(this.item.id, action);

  readonly skipEducation = (): void =>
    this.endEducation(EventType.skip, AnalyticEvents.playlist_education_skip);

  readonly completeEducation = (): void =>
    this.endEducation(EventType.complete, AnalyticEvents.playlist_education_complete);

  /**
   * One ending makes three reports under the same action: the backend's, the lesson's own
   * description, and its place in the plan without plan, block or playlist.
   */
  private endEducation(action: EventType, eventName: string): void {
    this.sendEvent(action);
    this.sendAnalytics(eventName);
    this.logPlaylistProgression(eventName);
  }

  private report(eventName: string, extra?: AnalyticsProperties): void {
    // Extras are spread last, so they win over a described property of the same name.
    void Analytics.sendEvent(eventName, {...this.describeItem(), ...extra});
  }

  private describeItem(): AnalyticsProperties {
    const {code, title, type, sets, reps} = this.item;
    const {screenName} = this;
    // Only non-zero sets and reps together make an exercise; sets 3 without reps is a lesson. Its
    // type is the second part of the split, so "education_video" gives "video", and a type without
    // an underscore gives undefined.
    return sets && reps
      ? {screenName, exerciseCode: code, exerciseName: title}
      : {
          screenName,
          educationCode: code,
          educationName: title,
          educationType: type?.split('_')[1],
        };
  }
}
