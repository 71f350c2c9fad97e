import {isPlainObject} from './objects';

export interface PlaylistAnswer {
  playlists?: unknown;
}

/**
 * Turns the ranges of motion of an answer into numbers, in place: the server sends some of these angles as
 * texts. What is damaged stays as it is, for whoever reads the playlists one by one.
 */
export function parseRom<Answer extends PlaylistAnswer>(answer: Answer): Answer {
  const sensors = getObjects(answer.playlists)
    .flatMap(({exercises}) => getObjects(exercises))
    .flatMap(exercise => getObjects(exercise.sensors));
  for (const sensor of sensors) {
    sensor.romMax = Number.parseFloat(String(sensor.romMax));
    sensor.romExpected = Number.parseFloat(String(sensor.romExpected));
  }
  return answer;
}

const getObjects = (list: unknown) => (Array.isArray(list) ? list.filter(isPlainObject) : []);
