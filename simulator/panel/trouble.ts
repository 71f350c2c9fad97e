import type {Fault, Faults} from '../server/faults.ts';
import {button, buttons, element, fill, row} from './dom.ts';

const EFFECTS: readonly (readonly [string, Fault])[] = [
  ...[401, 403, 404, 409, 422, 429, 500].map(status => [`answers ${status}`, {status}] as const),
  ['answers after 5 s', {delay: 5000}],
  ['never answers', {isStalled: true}],
  ['breaks the connection', {isLost: true}],
  ['works, then breaks the connection', {isAnswerLost: true}],
];

const EVERY_REQUEST = '*';

const list = element('div');

const order = (method: string, path: string, body?: unknown) =>
  fetch(path, {method, body: JSON.stringify(body)});

const describe = (request: string, {isOnce = false, ...fault}: Fault): string => {
  const text = JSON.stringify(fault);
  const [effect = text] = EFFECTS.find(([, known]) => JSON.stringify(known) === text) ?? [];
  const name = request === EVERY_REQUEST ? 'Every request' : request;
  return `${name} ${effect}${isOnce ? ', once' : ''}`;
};

export const updateFaults = (faults: Faults): void =>
  list.replaceChildren(
    ...Object.entries(faults).map(([request, fault]) =>
      row(
        element('span', {className: 'grow wrong'}, describe(request, fault)),
        button('End', () => order('DELETE', `/control/faults?${new URLSearchParams({request})}`)),
      ),
    ),
  );

/** Lets the services fail in every way in which they do in life. */
export const showTrouble = async (): Promise<void> => {
  const known: string[] = await (await fetch('/control/requests')).json();
  const request = element(
    'select',
    {ariaLabel: 'Request'},
    element('option', {value: EVERY_REQUEST}, 'Every request'),
    ...known.map(name => element('option', {value: name}, name)),
  );
  const effect = element(
    'select',
    {ariaLabel: 'Effect'},
    ...EFFECTS.map(([text], index) => element('option', {value: String(index)}, text)),
  );
  const addFault = (isOnce: boolean) =>
    order('POST', '/control/faults', {
      [request.value]: {...EFFECTS[Number(effect.value)]?.[1], isOnce},
    });
  fill(
    'trouble',
    'Trouble',
    row(request, effect),
    buttons(
      button('Once', () => addFault(true)),
      button('Until I end it', () => addFault(false)),
    ),
    list,
    buttons(
      button('Expire all sign-ins', () => order('POST', '/control/end-sessions')),
      button('Reset the backend', () => order('POST', '/control/reset')),
    ),
  );
};
