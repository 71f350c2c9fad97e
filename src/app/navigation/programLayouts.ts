import type {ComponentType} from 'react';
import {FeatureType} from '@/constants/userConstants';
import {
  MSKnPostureStack,
  MSKStack,
  OnboardingStack,
  PostureSAOnboardingStack,
  SAStack,
  ZNTStack,
} from './navigators';
import {VelmoWebView} from './screens';

interface ProgramLayout {
  main: ComponentType;
  onboarding: ComponentType;
  /** Pages that connect the sensor and show where it goes. */
  hasSensor: boolean;
  hasExercises: boolean;
  hasPostureOnboarding: boolean;
}

const exercises: ProgramLayout = {
  main: MSKStack,
  onboarding: OnboardingStack,
  hasSensor: true,
  hasExercises: true,
  hasPostureOnboarding: false,
};

const layouts: Readonly<Record<string, ProgramLayout>> = {
  [FeatureType.MSK]: exercises,
  [FeatureType.MSK_AND_POS]: {...exercises, main: MSKnPostureStack, hasPostureOnboarding: true},
  [FeatureType.POS]: {
    ...exercises,
    main: SAStack,
    onboarding: PostureSAOnboardingStack,
    hasExercises: false,
  },
  [FeatureType.ZNT]: {...exercises, main: ZNTStack, onboarding: VelmoWebView, hasSensor: false},
};

/** Which pages the users of a program have. Any other code gets the exercise program's. */
export const getProgramLayout = (program: string | null | undefined): ProgramLayout =>
  layouts[program ?? FeatureType.MSK] ?? exercises;
