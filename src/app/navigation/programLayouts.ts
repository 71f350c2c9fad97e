import type {ComponentType} from 'react';
import {FeatureType} from '@/constants/userConstants';
import {toKnownProgram} from '@/utils/userUtils';
import {
  MSKnPostureStack,
  MSKStack,
  OnboardingStack,
  PostureSAOnboardingStack,
  SAStack,
  ZNTStack,
} from './navigators';
import {
  Chat,
  Conversation,
  Discover,
  MSKHome,
  MyPlan,
  Onboarding,
  Posture,
  PostureHome,
  PostureSAOnboarding,
  Settings,
  SitStand,
  Stats,
  TeloriaAssessmentStats,
  VelmoWebView,
} from './screens';

type LazyPage = Pick<typeof MSKHome, 'load'>;

interface ProgramLayout {
  main: ComponentType;
  onboarding: ComponentType;
  /** The first page of `main`. */
  home: LazyPage;
  /** One tap away from there. */
  nextPages: readonly LazyPage[];
  /** The first page of `onboarding`. */
  firstSteps: LazyPage;
  /** Pages that connect the sensor and show where it goes. */
  hasSensor: boolean;
  hasExercises: boolean;
  hasPostureOnboarding: boolean;
}

const exercises: ProgramLayout = {
  main: MSKStack,
  onboarding: OnboardingStack,
  home: MSKHome,
  nextPages: [Chat, Conversation, Discover, MyPlan, Settings],
  firstSteps: Onboarding,
  hasSensor: true,
  hasExercises: true,
  hasPostureOnboarding: false,
};

const layouts: Readonly<Record<FeatureType, ProgramLayout>> = {
  [FeatureType.MSK]: exercises,
  [FeatureType.MSK_AND_POS]: {
    ...exercises,
    main: MSKnPostureStack,
    nextPages: [...exercises.nextPages, Posture, Stats],
    hasPostureOnboarding: true,
  },
  [FeatureType.POS]: {
    ...exercises,
    main: SAStack,
    onboarding: PostureSAOnboardingStack,
    home: PostureHome,
    nextPages: [SitStand, Stats, Discover, Settings],
    firstSteps: PostureSAOnboarding,
    hasExercises: false,
  },
  [FeatureType.ZNT]: {
    ...exercises,
    main: ZNTStack,
    onboarding: VelmoWebView,
    nextPages: [Discover, TeloriaAssessmentStats, MyPlan, Settings],
    firstSteps: VelmoWebView,
    hasSensor: false,
  },
};

/** Which pages the users of a program have. */
export const getProgramLayout = (program: string | null | undefined): ProgramLayout =>
  layouts[toKnownProgram(program)];
