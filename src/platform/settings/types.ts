import type defaults from './defaults.json';

/** The build settings by name. `.env.example` says what each one is for. */
export type BuildSettings = Readonly<typeof defaults>;
