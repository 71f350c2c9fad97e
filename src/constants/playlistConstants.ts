/** What was done: the whole playlist, or an item of one of its two lists. */
export const PlaylistItemType = {
  PLAYLIST: 'playlist',
  EDUCATIONAL: 'educations',
  EXERCISE: 'exercises',
} as const;
export type PlaylistItemType = (typeof PlaylistItemType)[keyof typeof PlaylistItemType];

export const EducationType = {
  VIDEO: 'education_video',
  ARTICLE: 'education_article',
  STORY: 'education_story',
} as const;
export type EducationType = (typeof EducationType)[keyof typeof EducationType];

/** Query of the playlist request. */
export const PLAYLIST_REQUEST = {amount: 2};

// Public; the app itself doesn't use it.
/** Seconds that the app waits for the media files of a workout, and for the playlist itself. */
export const FETCHING_ASSETS_TIMEOUT = 60;
export const FETCHING_PLAYLIST_TIMEOUT = 20;
