// States that an animation enters, repeats and leaves again for its rest pose.

/** Frames from the rest pose into a state and back. */
const ENTER = 14;
const LEAVE = 8;

/**
 * Takes the states' names with the lengths of their loops. Gives the file's markers and frames, and
 * `follow` for its parts.
 */
export function createStates(states) {
  const times = new Map();
  const markers = [[0, 'regular']];
  let frames = 0;
  for (const [name, length] of states) {
    const loop = frames + ENTER;
    const end = loop + length;
    times.set(name, {start: frames, loop, end, rest: end + LEAVE});
    frames = end + LEAVE;
    markers.push([loop, 'loop'], [end, name], [frames, 'regular']);
  }

  /**
   * What a part does in the states that it has a role in; otherwise it rests. Moves are a value, or
   * [frame of the loop, value] pairs that end as they began.
   */
  const follow = (rest, moves) => {
    const keyframes = states.flatMap(([name]) => {
      const move = moves[name];
      if (move === undefined) {
        return [];
      }
      const {start, loop, end, rest: back} = times.get(name);
      const steps = Array.isArray(move) && Array.isArray(move[0]) ? move : [[0, move]];
      return [
        [start, rest],
        ...steps.map(([frame, value]) => [loop + frame, value]),
        [end, steps[0][1]],
        [back, rest],
      ];
    });
    return keyframes.filter(([frame], index) => frame !== keyframes[index - 1]?.[0]);
  };

  return {markers, frames, follow};
}
