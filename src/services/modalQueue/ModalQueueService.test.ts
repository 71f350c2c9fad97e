import {ModalQueue} from './ModalQueueService';

function listeningQueue() {
  const queue = new ModalQueue();
  const heard: string[] = [];
  queue.subscribe(name => heard.push(name));
  return {queue, heard};
}

test('dialogs take their turn in the order in which they asked', () => {
  const {queue, heard} = listeningQueue();
  queue.add('Battery');
  queue.add('Feedback');
  queue.remove('Battery');
  queue.remove('Feedback');
  expect(heard).toEqual(['Battery', 'Battery', 'Feedback']);
  expect(queue.first).toBeUndefined();
});

test('a name that was added twice leaves as one, and clearing tells nobody', () => {
  const {queue, heard} = listeningQueue();
  queue.add('Battery');
  queue.add('Feedback');
  queue.add('Battery');
  queue.remove('Battery');
  expect(queue.items).toEqual(['Feedback']);
  heard.length = 0;
  queue.clear();
  queue.remove('Feedback');
  expect(heard).toEqual([]);
});

test('an observer that leaves during a notification changes only the next one', () => {
  const queue = new ModalQueue();
  const second = jest.fn();
  const first = jest.fn(() => {
    queue.unsubscribe(first);
    queue.unsubscribe(second);
  });
  queue.subscribe(first);
  queue.subscribe(second);
  queue.add('Battery');
  queue.add('Feedback');
  expect(first).toHaveBeenCalledTimes(1);
  expect(second).toHaveBeenCalledTimes(1);
});
