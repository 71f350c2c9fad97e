import {ModalQueue} from '@/services/modalQueue/ModalQueueService';
import {SheetTurn} from './SheetTurn';

/** Sheets on pages with focus, driven the way their owners and their animations drive them. */
function createSheets(...names: string[]) {
  const queue = new ModalQueue();
  const sheets = names.map(displayName => {
    const turn = new SheetTurn(queue);
    turn.setFocused(true);
    const wish = (isVisible: boolean, withQueue = true) =>
      turn.setWish({displayName, isVisible, withQueue});
    return {
      turn,
      raise: () => wish(true),
      raiseAtOnce: () => wish(true, false),
      lower: wish.bind(null, false),
    };
  });
  const up = () => sheets.flatMap(({turn}, index) => (turn.phase === 'up' ? [names[index]] : []));
  const [a, b, c] = sheets;
  if (!a || !b || !c) {
    throw new Error('three sheets are needed');
  }
  return {a, b, c, queue, up};
}

const createAbc = () => createSheets('A', 'B', 'C');

describe('a queued sheet', () => {
  test('waits until the one before it has slid out', () => {
    const {a, b, up} = createAbc();
    a.raise();
    b.raise();
    expect(up()).toEqual(['A']);
    a.lower();
    expect(up()).toEqual([]);
    a.turn.slidOut();
    expect(up()).toEqual(['B']);
  });

  test('can be raised by the handler that closes another', () => {
    const {a, b, up} = createAbc();
    a.raise();
    a.lower();
    b.raise();
    expect(up()).toEqual([]);
    a.turn.slidOut();
    expect(up()).toEqual(['B']);
  });

  test('never shows when it is lowered while it waits', () => {
    const {a, b, queue, up} = createAbc();
    a.raise();
    b.raise();
    b.lower();
    a.lower();
    a.turn.slidOut();
    expect(up()).toEqual([]);
    expect(queue.first).toBeUndefined();
  });

  test('lines up anew when it is raised again on its way out', () => {
    const {a, b, up} = createAbc();
    a.raise();
    b.raise();
    a.lower();
    a.raise();
    expect(up()).toEqual([]);
    a.turn.slidOut();
    expect(up()).toEqual(['B']);
    b.lower();
    b.turn.slidOut();
    expect(up()).toEqual(['A']);
  });

  test('shares a name without showing or leaving for the other owner', () => {
    const {a: update, b: first, c: second, up} = createSheets('Update', 'Country', 'Country');
    update.raise();
    first.raise();
    second.raise();
    second.lower();
    update.lower();
    update.turn.slidOut();
    expect(up()).toEqual(['Country']);
    expect(second.turn.phase).toBe('hidden');
  });

  test('takes its old name out of the queue when it is renamed', () => {
    const {a, b, queue} = createAbc();
    a.raise();
    b.raise();
    b.turn.setWish({displayName: 'B2', isVisible: true, withQueue: true});
    expect(queue.items).toEqual(['A', 'B2']);
  });
});

describe('no name is left behind that holds up the others', () => {
  test.each(['up', 'waiting', 'sliding out'])('when an owner leaves whose sheet is %s', state => {
    const {a, b, up} = createAbc();
    const [leaving, staying] = state === 'waiting' ? [b, a] : [a, b];
    a.raise();
    b.raise();
    if (state === 'sliding out') {
      leaving.lower();
    }
    leaving.turn.end();
    staying.turn.slidOut();
    expect(up()).toEqual([state === 'waiting' ? 'A' : 'B']);
  });

  test('when the page of a waiting sheet loses focus, which brings it up on its return', () => {
    const {a, b, c, up} = createAbc();
    a.raise();
    b.raise();
    c.raise();
    b.turn.setFocused(false);
    a.lower();
    a.turn.slidOut();
    expect(up()).toEqual(['C']);
    c.lower();
    c.turn.slidOut();
    b.turn.setFocused(true);
    expect(up()).toEqual(['B']);
  });

  test('when a sheet is raised on a page without focus', () => {
    const {a, b, up} = createAbc();
    a.turn.setFocused(false);
    a.raise();
    b.raise();
    expect(up()).toEqual(['B']);
  });

  test('when a page without focus goes with its sheet still up', () => {
    const {a, b, up} = createAbc();
    a.raise();
    a.turn.setFocused(false);
    b.raise();
    expect(up()).toEqual(['A']);
    a.turn.end();
    expect(up()).toEqual(['B']);
  });
});

describe('a sheet outside the queue', () => {
  test('shows over a queued one', () => {
    const {a, b, up} = createAbc();
    a.raise();
    b.raiseAtOnce();
    expect(up()).toEqual(['A', 'B']);
  });

  test('makes room for queued ones and comes back after the last', () => {
    const {a, b, c, up} = createAbc();
    b.raiseAtOnce();
    a.raise();
    c.raise();
    expect(up()).toEqual(['A']);
    b.turn.slidOut();
    a.lower();
    a.turn.slidOut();
    expect(up()).toEqual(['C']);
    c.lower();
    c.turn.slidOut();
    expect(up()).toEqual(['B']);
  });

  test('stays away when its owner gave it up meanwhile', () => {
    const {a, b, up} = createAbc();
    b.raiseAtOnce();
    a.raise();
    b.turn.slidOut();
    b.lower();
    a.lower();
    a.turn.slidOut();
    expect(up()).toEqual([]);
  });

  test('comes back with its page', () => {
    const {a, b, up} = createAbc();
    b.raiseAtOnce();
    a.raise();
    b.turn.slidOut();
    b.turn.setFocused(false);
    a.lower();
    a.turn.slidOut();
    expect(up()).toEqual([]);
    b.turn.setFocused(true);
    expect(up()).toEqual(['B']);
  });
});
