// Phones once told sitting from standing by themselves, and testers read how. Now the sensor tells it: the reports
// keep their form and are empty.

export const ALGORITHM_LOGS = {
  entryCount: 0,
  note: 'Per-tick sit/stand IMU logging removed; posture state comes from firmware MSS.',
};

export const ALGORITHM_LOG_SUMMARY = {
  entryCount: 0,
  spanMs: 0,
  stateDistribution: {},
  avgPostureProgress: 0,
  avgPitch: 0,
  motionGatedFraction: 0,
};

export const ALGORITHM_SNAPSHOT = {
  version: 'sitstand_algo_v3',
  pendingState: 'none',
  confirmationMs: 0,
  targetConfirmMs: 0,
  avgLikelihood: 0,
  sitLikelihoodThreshold: 0,
  standLikelihoodThreshold: 0,
  likelihoodWindowSize: 0,
  transitionWindowSampleCount: 0,
  windowSpanMs: 0,
  windowMeans: null,
  smooth5: null,
  fused: null,
  dynamicThresholds: null,
  hysteresis: null,
  baselines: null,
  gates: null,
  derived: null,
};
