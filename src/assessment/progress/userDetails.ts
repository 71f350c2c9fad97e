import type {UserDetails} from '../service/mobileTask';

/** cm */
const DEFAULT_HEIGHT = 170;
/** kg */
const DEFAULT_WEIGHT = 70;

/** What the app knows of the user; people leave out what they like. */
export interface GivenUserDetails {
  /** "HIGH" or "LOW" */
  activity_level: string;
  /** "male" or "female" */
  gender?: string | null;
  /** cm */
  height?: number | null;
  /** kg */
  weight?: number | null;
}

export const validateUserGender = (gender?: string | null): UserDetails['gender'] =>
  gender === 'female' ? 'F' : 'M';

export const validateUserHeight = (height?: number | null): number => height || DEFAULT_HEIGHT;

export const validateUserWeight = (weight?: number | null): number => weight || DEFAULT_WEIGHT;

export const toUserDetails = ({
  activity_level,
  gender,
  height,
  weight,
}: GivenUserDetails): UserDetails => ({
  activity_level,
  gender: validateUserGender(gender),
  height: validateUserHeight(height),
  weight: validateUserWeight(weight),
});
