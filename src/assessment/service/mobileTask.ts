import {type InferOutput, looseObject, nonEmpty, nullish, pipe, string} from 'valibot';
import {readAnswer} from '@/services/api/readAnswer';

/** Who is assessed, as the service reads it. */
export interface UserDetails {
  /** "HIGH" or "LOW" */
  activity_level: string;
  gender: 'M' | 'F';
  /** cm */
  height: number;
  /** kg */
  weight: number;
}

/** Asks the service to expect the recording of one set. */
export interface MobileTaskRequest {
  user_id: string;
  user_details: UserDetails;
  mirror_video: boolean;
  /** One of `Status`; the app never changes it. */
  status: string;
  /** One of `Status`: how far the upload has come. */
  stage: string;
  test_type: string;
  /** The set's side. */
  test_sub_type: string;
  camera_aspect: string;
  /** Shared by the sets of a test; the service gives it to the first one. */
  test_execution_uuid: string | null;
}

/** What the app reads of a task that the service has created; all else goes back as it came. */
const createdTask = looseObject({
  /** Names the uploaded file. */
  repetition_uuid: pipe(string(), nonEmpty()),
  test_execution_uuid: nullish(string(), null),
});

/** The recording task of one set. */
export type MobileTask = MobileTaskRequest & InferOutput<typeof createdTask>;

/** Throws for an answer without the name of the recording, such as a refusal. */
export const readMobileTask = (request: MobileTaskRequest, reply: unknown): MobileTask => ({
  ...request,
  ...readAnswer(createdTask, reply),
});
