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

const layouts: Readonly<Record<FeatureType, ProgramLayout>> = {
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

/** Which pages the users of a program have. */
export const getProgramLayout = (program: string | null | undefined): ProgramLayout =>
  layouts[toKnownProgram(program)];
