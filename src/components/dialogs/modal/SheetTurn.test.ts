import {ModalQueue} from '@/services/modalQueue/ModalQueueService';
import {SheetTurn} from './SheetTurn';

/** Sheets on screens with focus, driven the way their owners and their animations drive them. */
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
  const up = () => sheets.flatMap(({turn}, index) => (turn.isUp ? [names[index]] : []));
  return {queue, sheets, up};
}

const pair = () => {
  const {sheets, ...rest} = createSheets('A', 'B');
  const [a, b] = sheets;
  if (!a || !b) {
    throw new Error('two sheets are needed');
  }
  return {a, b, ...rest};
};

describe('a queued sheet', () => {
  test('waits until the one before it has slid out', () => {
    const {a, b, up} = pair();
    a.raise();
    b.raise();
    expect(up()).toEqual(['A']);
    a.lower();
    expect(up()).toEqual([]);
    a.turn.slidOut();
    expect(up()).toEqual(['B']);
  });

  test('can be raised by the handler that closes another', () => {
    const {a, b, up} = pair();
    a.raise();
    a.lower();
    b.raise();
    expect(up()).toEqual([]);
    a.turn.slidOut();
    expect(up()).toEqual(['B']);
  });

  test('never shows when it is lowered while it waits', () => {
    const {a, b, queue, up} = pair();
    a.raise();
    b.raise();
    b.lower();
    a.lower();
    a.turn.slidOut();
    expect(up()).toEqual([]);
    expect(queue.first).toBeUndefined();
  });

  test('stays up when it is raised again on its way out', () => {
    const {a, b, queue, up} = pair();
    a.raise();
    b.raise();
    a.lower();
    a.raise();
    expect(a.turn.slidOut()).toBe(false);
    expect(up()).toEqual(['A']);
    a.lower();
    expect(a.turn.slidOut()).toBe(true);
    expect(up()).toEqual(['B']);
    expect(queue.items).toEqual(['B']);
  });

  test('shares a name without showing or leaving for the other owner', () => {
    const {sheets, up} = createSheets('Update', 'Country', 'Country');
    const [update, first, second] = sheets;
    update?.raise();
    first?.raise();
    second?.raise();
    second?.lower();
    update?.lower();
    update?.turn.slidOut();
    expect(up()).toEqual(['Country']);
    expect([first?.turn.isUp, second?.turn.isUp]).toEqual([true, false]);
  });

  test.each(['up', 'waiting', 'sliding out'])(
    'holds nobody back when its owner leaves while it is %s',
    state => {
      const {a, b, up} = pair();
      const [leaving, staying] = state === 'waiting' ? [b, a] : [a, b];
      a.raise();
      b.raise();
      if (state === 'sliding out') {
        leaving.lower();
      }
      leaving.turn.end();
      staying.turn.slidOut();
      expect(up()).toEqual([state === 'waiting' ? 'A' : 'B']);
    },
  );

  test('takes its old name out of the queue when it is renamed', () => {
    const {a, b, queue, up} = pair();
    a.raise();
    b.raise();
    a.turn.setWish({displayName: 'A2', isVisible: true, withQueue: true});
    a.turn.slidOut();
    expect(up()).toEqual(['B']);
    expect(queue.items).toEqual(['B', 'A2']);
  });

  test('waits for the next change of the queue when its screen has no focus', () => {
    const {a, b, up} = pair();
    a.turn.setFocused(false);
    a.raise();
    a.turn.setFocused(true);
    expect(up()).toEqual([]);
    b.raise();
    expect(up()).toEqual(['A']);
  });
});

describe('a sheet outside the queue', () => {
  test('shows over a queued one', () => {
    const {a, b, up} = pair();
    a.raise();
    b.raiseAtOnce();
    expect(up()).toEqual(['A', 'B']);
  });

  test('makes room for a queued one and comes back after it', () => {
    const {a, b, up} = pair();
    b.raiseAtOnce();
    a.raise();
    expect(up()).toEqual(['A']);
    b.turn.slidOut();
    a.lower();
    a.turn.slidOut();
    expect(up()).toEqual(['B']);
  });

  test('stays away when its owner gave it up meanwhile', () => {
    const {a, b, up} = pair();
    b.raiseAtOnce();
    a.raise();
    b.turn.slidOut();
    b.lower();
    a.lower();
    a.turn.slidOut();
    expect(up()).toEqual([]);
  });

  test('comes back with its screen', () => {
    const {a, b, up} = pair();
    b.raiseAtOnce();
    a.raise();
    b.turn.setFocused(false);
    a.lower();
    a.turn.slidOut();
    expect(up()).toEqual([]);
    b.turn.setFocused(true);
    expect(up()).toEqual(['B']);
  });
});
