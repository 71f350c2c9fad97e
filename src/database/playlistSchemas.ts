import {array, boolean, type InferOutput, nullish, number, object, string} from 'valibot';

// The care plan's playlists as the REST layer hands them over. Fields that no schema names are dropped.

/** Addresses of icons, pictures, animations and sounds. */
const url = string;

export const AssetSchema = object({icon: url()});

export const PlaylistAssetSchema = object({topImage: url()});

export const EducationAssetSchema = object({icon: url()});

export const ExerciseAssetSchema = object({
  /** Its progress follows the sensor's angle. */
  live: url(),
  /** Stands behind the live one. */
  shadow: url(),
  /** The movement by itself, for demonstrations and for training without the sensor. */
  loop: url(),
});

export const VerbalInstructionSchema = object({youDidIt: url(), howWasIt: url()});

export const EducationVerbalInstructionSchema = object({relaxEducation: nullish(url())});

export const ExerciseVerbalInstructionSchema = object({
  demoGetIntoPosition: url(),
  demoComingUp: url(),
  restBetweenSets: url(),
  exerciseInitialTips: url(),
  threeSecCountdown: url(),
  stayInPosition: nullish(url()),
  beepShadow: url(),
  beepSlowmotion: url(),
  beepHold: url(),
});

export const AccessoryItemSchema = object({title: string(), assets: nullish(AssetSchema)});

export const AccessoriesSchema = object({
  resistance: nullish(array(AccessoryItemSchema), []),
  helpers: nullish(array(AccessoryItemSchema), []),
});

export const SensorSchema = object({
  sensorName: string(),
  /** Where it is worn. */
  sensorLocation: string(),
  movementAxis: string(),
  orientation: string(),
  directionOfMovement: nullish(string()),
  /** Range of motion in degrees. */
  romMax: number(),
  romExpected: number(),
});

export const EducationItemSchema = object({
  subTitle: nullish(string()),
  text: nullish(string()),
  file: nullish(url()),
  ordinal: nullish(number()),
});

const item = {
  id: number(),
  code: string(),
  /** Position in the playlist. */
  ordinal: number(),
  title: string(),
  desc: string(),
  isDone: boolean(),
  durationSec: number(),
};

export const EducationSchema = object({
  ...item,
  type: nullish(string(), 'education_video'),
  items: nullish(array(EducationItemSchema), []),
  assets: nullish(EducationAssetSchema),
  verbalInstructions: nullish(EducationVerbalInstructionSchema),
});

export const ExerciseSchema = object({
  ...item,
  isKineticChainOpen: boolean(),
  /** Done on both sides. */
  isTwoSided: boolean(),
  mainFocus: string(),
  bodyPositionInit: string(),
  sets: number(),
  reps: number(),
  durationRestSec: number(),
  durationHoldSec: nullish(number(), 0),
  durationShorteningSec: number(),
  durationLengthingSec: number(),
  /** The first one counts. Without any the exercise is done without a sensor. */
  sensors: nullish(array(SensorSchema), []),
  accessories: nullish(AccessoriesSchema),
  assets: nullish(ExerciseAssetSchema),
  verbalInstructions: nullish(ExerciseVerbalInstructionSchema),
});

export const PlaylistSchema = object({
  ...item,
  blockId: number(),
  /** Position of its block in the plan. */
  blockOrder: number(),
  assets: nullish(PlaylistAssetSchema),
  verbalInstructions: nullish(VerbalInstructionSchema),
  educations: nullish(array(EducationSchema), []),
  exercises: nullish(array(ExerciseSchema), []),
});

export type PlaylistRecord = InferOutput<typeof PlaylistSchema>;
export type EducationRecord = InferOutput<typeof EducationSchema>;
export type ExerciseRecord = InferOutput<typeof ExerciseSchema>;
export type AccessoryRecord = InferOutput<typeof AccessoryItemSchema>;
export type SensorRecord = InferOutput<typeof SensorSchema>;
export type EducationItemRecord = InferOutput<typeof EducationItemSchema>;
