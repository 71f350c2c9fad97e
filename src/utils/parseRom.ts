/** Ranges of motion, as angles; the server sends some of them as texts. */
interface SensorRom {
  romMax: number | string;
  romExpected: number | string;
}

export interface PlaylistAnswer {
  playlists?: {exercises?: {sensors?: SensorRom[] | null}[] | null}[] | null;
}

/** Turns the ranges of motion of an answer into numbers, in place. */
export function parseRom<Answer extends PlaylistAnswer>(answer: Answer): Answer {
  const exercises = answer.playlists?.flatMap(playlist => playlist.exercises ?? []) ?? [];
  for (const sensor of exercises.flatMap(exercise => exercise.sensors ?? [])) {
    sensor.romMax = Number.parseFloat(String(sensor.romMax));
    sensor.romExpected = Number.parseFloat(String(sensor.romExpected));
  }
  return answer;
}
