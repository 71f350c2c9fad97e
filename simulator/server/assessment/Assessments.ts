import {randomUUID} from 'node:crypto';
import {parse, picklist, record, string} from 'valibot';
import type {AssessmentResult} from '../../../src/assessment/service/results.ts';
import {DAY} from '../durations.ts';
import {type Fields, Refusal, readText} from '../http.ts';
import type {CloudStorage} from './CloudStorage.ts';
import {compareResults, createId, createResult} from './results.ts';

/** A test has the last of these that one of its sets has. */
const VERDICTS = ['SUCCESSFUL', 'FAILED', 'PROCESSING'] as const;
export type Verdict = (typeof VERDICTS)[number];

interface Recording {
  /** As the phone has told it last. */
  task: Fields;
  testKey: string;
  /** The side and camera aspect: "Any_R". */
  set: string;
  /** ms */
  uploadedAt: number | undefined;
  /** Once it is final. */
  verdict: Verdict | undefined;
}

/** One assessment, as the service calls it. */
interface Battery {
  id: string;
  /** ms; a few old ones have lost it. */
  date: number | undefined;
  recordings: Recording[];
  /** Phones ask for verdicts once the user has filmed or skipped every movement. */
  isFilmed: boolean;
}

const verdictsBySet = record(string(), picklist(VERDICTS));

export const readVerdicts = (body: unknown): Record<string, Verdict> => parse(verdictsBySet, body);

/** How long the analysis of a recording takes, in ms. */
const ANALYSIS_TIME = 15_000;

/** The assessment service. What it finds in a recording was chosen before. */
export class Assessments {
  /** What becomes of a set, by names like "FULL_SQUAT_Any_R". All others succeed. */
  verdicts: Record<string, Verdict> = {};
  private readonly storage: CloudStorage;
  /** By user id: everybody has one at most. */
  private readonly open = new Map<string, Battery>();
  /** By user id, oldest first. */
  private readonly past = new Map<string, Battery[]>();

  constructor(storage: CloudStorage) {
    this.storage = storage;
  }

  /** Assessments that somebody has done before, so many days ago each. */
  addPast(userId: string, daysAgo: readonly (number | null)[]): void {
    const batteries = daysAgo.map(days => ({
      id: createId(),
      date: days === null ? undefined : Date.now() - days * DAY,
      recordings: [],
      isFilmed: true,
    }));
    this.past.set(userId, batteries);
  }

  createRecording(request: Fields): Fields {
    const [userId, testKey, side, aspect] = [
      'user_id',
      'test_type',
      'test_sub_type',
      'camera_aspect',
    ].map(name => readText(request, name));
    if (!userId || !testKey || !side || !aspect) {
      throw new Refusal(400, 'A recording belongs to a user, a test and a set');
    }
    const battery = this.open.get(userId) ?? {
      id: createId(),
      date: Date.now(),
      recordings: [],
      isFilmed: false,
    };
    this.open.set(userId, battery);
    const task = {
      ...request,
      _id: createId(),
      __v: 0,
      repetition_uuid: randomUUID(),
      test_execution_uuid: readText(request, 'test_execution_uuid') || randomUUID(),
      recording_counter: battery.recordings.length + 1,
      recording_path: '',
      stage_output: '',
    };
    const set = `${side}_${aspect}`;
    battery.recordings.push({task, testKey, set, uploadedAt: undefined, verdict: undefined});
    return task;
  }

  updateRecording(task: Fields): Fields {
    const recording = [...this.open.values()]
      .flatMap(({recordings}) => recordings)
      .find(({task: {_id}}) => _id === task._id);
    if (!recording) {
      throw new Refusal(404, 'There is no such recording');
    }
    recording.task = task;
    if (task.stage === 'UPLOADED') {
      recording.uploadedAt = Date.now();
    }
    return task;
  }

  /** By test. */
  getStatus(userId: string): Record<string, unknown> {
    const battery = this.open.get(userId);
    if (battery) {
      battery.isFilmed = true;
    }
    const tests = Map.groupBy(this.getCurrentRecordings(userId), ({testKey}) => testKey);
    return Object.fromEntries(
      [...tests].map(([testKey, recordings]) => {
        const verdicts = recordings.map(recording => this.judge(recording));
        const status = VERDICTS.toReversed().find(verdict => verdicts.includes(verdict));
        const sets = recordings.map(({set}, index) => {
          const [side, aspect] = set.split('_');
          return [set, {side, aspect, status: verdicts[index]}];
        });
        return [testKey, {status, recordings: Object.fromEntries(sets)}];
      }),
    );
  }

  /** Whatever is not analysed by now has failed. */
  conclude(userId: string): true {
    for (const recording of this.getCurrentRecordings(userId)) {
      if (this.judge(recording) === 'PROCESSING') {
        recording.verdict = 'FAILED';
      }
    }
    return true;
  }

  /** An assessment without results is forgotten. */
  close(userId: string): void {
    const battery = this.open.get(userId);
    if (battery && this.hasResult(battery)) {
      this.past.set(userId, [...(this.past.get(userId) ?? []), battery]);
    }
    this.open.delete(userId);
  }

  hasFailed(userId: string, testKey: string, set: string): boolean {
    return this.getCurrentRecordings(userId).some(
      recording =>
        recording.testKey === testKey &&
        recording.set === set &&
        this.judge(recording) === 'FAILED',
    );
  }

  /** Newest first; `media` is the address of the folder with the pictures. */
  getResults(userId: string, media: string): AssessmentResult[] {
    const open = this.open.get(userId);
    const batteries = [
      ...(this.past.get(userId) ?? []),
      ...(open && this.hasResult(open) ? [open] : []),
    ];
    return batteries
      .map(({id, date}, earlierAssessments) =>
        createResult({battery: id, date, earlierAssessments, media}),
      )
      .reverse();
  }

  getLatestResult(userId: string, media: string): AssessmentResult | null {
    const open = this.open.get(userId);
    const [latest = null] = this.getResults(userId, media);
    return open && !this.hasResult(open) ? null : latest;
  }

  compare(battery: string, otherBattery: string, media: string): AssessmentResult {
    for (const userId of new Set([...this.past.keys(), ...this.open.keys()])) {
      const results = this.getResults(userId, media);
      const result = results.find(found => found.battery === battery);
      const other = results.find(found => found.battery === otherBattery);
      if (result && other) {
        return compareResults(result, other);
      }
    }
    throw new Refusal(404, 'Nobody has these two assessments');
  }

  private getCurrentRecordings(userId: string): Recording[] {
    return findCurrent(this.open.get(userId)?.recordings ?? []);
  }

  private hasResult({recordings, isFilmed}: Battery): boolean {
    const verdicts = findCurrent(recordings).map(recording => this.judge(recording));
    return isFilmed && verdicts.includes('SUCCESSFUL') && !verdicts.includes('PROCESSING');
  }

  private judge(recording: Recording): Verdict {
    const verdict = recording.verdict ?? this.analyze(recording);
    if (verdict !== 'PROCESSING') {
      recording.verdict = verdict;
    }
    return verdict;
  }

  private analyze(recording: Recording): Verdict {
    const {task, uploadedAt} = recording;
    if (task.stage === 'UPLOADING_FAILED') {
      return 'FAILED';
    }
    if (uploadedAt === undefined || Date.now() - uploadedAt < ANALYSIS_TIME) {
      return 'PROCESSING';
    }
    const film = this.storage.objects.get(`${task.repetition_uuid}.mp4`);
    return film?.bytes.length ? (this.verdicts[nameSet(recording)] ?? 'SUCCESSFUL') : 'FAILED';
  }
}

const nameSet = ({testKey, set}: Recording): string => `${testKey}_${set}`;

/**
 * The newest recording of each set: a redo takes the place of what had failed, and a phone that missed the
 * answer announces its recording again.
 */
const findCurrent = (recordings: readonly Recording[]): Recording[] => [
  ...new Map(recordings.map(recording => [nameSet(recording), recording])).values(),
];
