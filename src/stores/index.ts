// Public names, gathered in one place. The app itself imports from the file that owns the thing.
export {NavigationOptions} from '@/constants/navigationOptions';
export {PostureCallbackKey} from '@/device/sensorSettings';
export {LOGIN_AUTH_TYPE, SIGNUP_AUTH_TYPE} from './auth/AuthStore';
export {
  DirectionOfMovement,
  MovementAxis,
  Orientation,
  PlaylistState,
  SensorName,
} from './carePlan/carePlanTypes';
export {DFUState} from './peripheral/DfuManager';
export {PoliciesStore} from './policies/PoliciesStore';
export {
  logSitStandFalseClassificationReport,
  logSitStandStateTransition,
  sendKindraActivityStateChangedAnalytics,
} from './sitStand/sitStandReports';
export {IConfigurationsNames} from './stats/StatsStore';
export {ILegacyOrvelloDataMigrationStatus} from './user/UserRecord';
export {useStore} from './useStore';
