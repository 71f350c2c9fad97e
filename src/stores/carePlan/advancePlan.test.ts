import {advancePlan} from './advancePlan';
import type {CarePlan} from './carePlanSchema';

/** Two blocks with two playlists each; the user is at this playlist of all. */
const createPlan = (at: number): CarePlan => {
  const part = (position: number, current: number) => ({
    id: position,
    code: '',
    name: '',
    ordinal: position + 1,
    isCurrent: position === current,
    isDone: position < current,
  });
  const createBlock = (position: number) => ({
    ...part(position, Math.floor(at / 2)),
    description: '',
    playlists: [0, 1].map(index => part(position * 2 + index, at)),
  });
  return {...part(0, at === 4 ? 1 : 0), factors: {}, blocks: [0, 1].map(createBlock)};
};

test.each([0, 1, 2, 3])(
  'after playlist %d the next one is current, in the next block or none',
  at => {
    expect(advancePlan(createPlan(at))).toEqual(createPlan(at + 1));
  },
);

test('a finished plan has nowhere to go', () => {
  expect(advancePlan(createPlan(4))).toBeUndefined();
});
