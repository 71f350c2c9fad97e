/**
 * Keys of the phone's key-value store. Keep every text as it is: phones in use hold values under it.
 *
 * The persisted stores use keys of their own in the same store: "AuthStore", "UserStore",
 * "PoliciesStore", "sitStandStateV2", "vexaFlowPart", "vexaTestKeyArray", "vexaAssessmentDone",
 * "vexaAssessmentProgress" and "vexaAssessmentStatusInitialStates".
 */

export const AUTH_TOKEN_STORAGE_KEY = 'AUTH_TOKEN_STORAGE_KEY';
/** Left by the brand's former app; only read and removed. */
export const AUTH_TOKEN_STORAGE_KEY_ORVELLO = 'AUTH:TOKEN';
/** "true" when the user chose not to add a phone number. */
export const SKIP_PHONE_ADDITION = 'SKIP_PHONE_ADDITION';
export const AUTH_TYPE_ID_KEY = 'AUTH_TYPE_ID_KEY';
export const USER_STORAGE_KEY = 'USER_STORAGE_KEY';
/** False while the server lacks a change that was made on this phone. */
export const USER_SYNCED_STORAGE_KEY = 'USER_SYNCED_STORAGE_KEY';
/** Names of the user's fields that were changed so. */
export const USER_CHANGES_STORAGE_KEY = 'USER_CHANGES_STORAGE_KEY';
/** Left by earlier versions: the id and the unsent changes of who had logged out. Only read and removed. */
export const UNSENT_USER = 'UNSENT_USER';
/** Time in ms when the day's playlist was finished. */
export const LAST_PLAYLIST_FINISHED = 'LAST_PLAYLIST_FINISHED';
/** Index of the cached media files, by the MD5 of their address. */
export const ASSETS_CACHE_STORAGE_KEY = 'ASSETS_CACHE_STORAGE_KEY';
/** Addresses of media that their server lacks. */
export const ABSENT_MEDIA = 'ABSENT_MEDIA';
export const CARE_PLAN_STATUS_KEY = 'CARE_PLAN_STATUS_KEY';
/** The plan from before the latest assessment, until the server has built the next one: `OutdatedPlan`. */
export const OUTDATED_CARE_PLAN = 'OUTDATED_CARE_PLAN';
/** Requests that the server has not answered yet. */
export const UNSYNCED_API_REQUESTS = 'UNSYNCED_API_REQUESTS';
/** Notes to the coach that the chat has not taken yet, each with its writer. */
export const COACH_NOTES = 'COACH_NOTES';
/** What the user has written in the chat and not sent yet. */
export const CHAT_DRAFT = 'CHAT_DRAFT';
export const POSTURE_GOAL_TRAINING = 'POSTURE_GOAL_TRAINING';
/** Which weekly tip is shown and since which day. */
export const POSTURE_WEEKLY_TIPS = 'POSTURE_WEEKLY_TIPS';
export const DISCOVERY_WEEKLY_TIPS = 'DISCOVERY_WEEKLY_TIPS';
/** True once the user has seen what the stand-up reminders are for. */
export const SIT_STAND_WELCOMED = 'SIT_STAND_WELCOMED';
/** The sensor's settings, as the bytes that it takes. */
export const POSTURE_GENERAL_SETTINGS = 'POSTURE_GENERAL_SETTINGS';
export const POSTURE_FREESTYLE_SETTINGS = 'POSTURE_FREESTYLE_SETTINGS';
export const POSTURE_VIBRATION_SETTINGS = 'POSTURE_VIBRATION_SETTINGS';
/** Phone time in ms, and the sensor's counter at that time, of the last offline download. */
export const LAST_DEVICE_SYNC_DATE = 'LAST_DEVICE_SYNC_DATE';
export const LAST_DEVICE_SYNC_COUNTER = 'LAST_DEVICE_SYNC_COUNTER';
/** First readings of the sensor's clock, each after it had begun anew, since the last offline download: `NewClock`. */
export const NEW_DEVICE_CLOCKS = 'NEW_DEVICE_CLOCKS';
/** In which mode the sensor has recorded what the phone lacks: `StoredSessions`. */
export const STORED_SESSIONS = 'STORED_SESSIONS';
/** How much the latest incomplete offline download lacked: `Shortfall`. */
export const LAST_DOWNLOAD_SHORTFALL = 'LAST_DOWNLOAD_SHORTFALL';
/**
 * The sessions of the latest offline download, until the sensor has forgotten them: `StoredSession`. They stay
 * after a log-out, so that nobody counts them again.
 */
export const SESSIONS_TO_FORGET = 'SESSIONS_TO_FORGET';
/** Id of the user who logged out last; another user's data must not be found by the next one. */
export const REALM_USER_TOKEN_STORAGE_KEY = 'REALM_USER_TOKEN_STORAGE_KEY';
/** Written while somebody's data are being cleared; the next start finishes what it finds here. */
export const LEAVING_USER = 'LEAVING_USER';
/** Time in ms. */
export const LAST_OLD_INTERVAL_PURGE = 'LAST_OLD_INTERVAL_PURGE';
export const IOS_APP_TRACKING_TRANSPARENCY_PERMISSION = 'IOS_APP_TRACKING_TRANSPARENCY_PERMISSION';
export const APP_LANGUAGE = 'APP_LANGUAGE';
export const APP_REGION = 'APP_REGION';
export const ANALYTICS_USER_PROPERTIES = 'ANALYTICS_USER_PROPERTIES';
