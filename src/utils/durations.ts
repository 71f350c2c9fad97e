const twoDigits = (value: number) => String(value).padStart(2, '0');

/** 65.7 seconds are "01:05". */
export const formatTime = (seconds: number): string =>
  `${twoDigits(Math.trunc(seconds / 60))}:${twoDigits(Math.floor(seconds % 60))}`;

/** 125 seconds are "2:05 Min". */
export const formatSecondsToTime = (seconds: number): string =>
  `${Math.trunc(seconds / 60)}:${twoDigits(seconds % 60)} Min`;
