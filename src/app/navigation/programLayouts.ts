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
import {MSKHome, Onboarding, PostureHome, PostureSAOnboarding, VelmoWebView} from './screens';

type LazyPage = Pick<typeof MSKHome, 'load'>;

interface ProgramLayout {
  main: ComponentType;
  onboarding: ComponentType;
  /** The first page of `main`. */
  home: LazyPage;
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
  firstSteps: Onboarding,
  hasSensor: true,
  hasExercises: true,
  hasPostureOnboarding: false,
};

const layouts: Readonly<Record<FeatureType, ProgramLayout>> = {
  [FeatureType.MSK]: exercises,
  [FeatureType.MSK_AND_POS]: {...exercises, main: MSKnPostureStack, hasPostureOnboarding: true},
  [FeatureType.POS]: {
    ...exercises,
    main: SAStack,
    onboarding: PostureSAOnboardingStack,
    home: PostureHome,
    firstSteps: PostureSAOnboarding,
    hasExercises: false,
  },
  [FeatureType.ZNT]: {
    ...exercises,
    main: ZNTStack,
    onboarding: VelmoWebView,
    firstSteps: VelmoWebView,
    hasSensor: false,
  },
};

/** Which pages the users of a program have. */
export const getProgramLayout = (program: string | null | undefined): ProgramLayout =>
  layouts[toKnownProgram(program)];
