import type {Fault, FaultEffect} from '../server/faults.ts';
import {button, buttons, element, fill, row} from './dom.ts';

const EFFECTS: readonly (readonly [string, FaultEffect])[] = [
  ...[401, 403, 404, 409, 422, 429, 500].map(
    status => [`answers ${status}`, {kind: 'status', status}] as const,
  ),
  ['answers after 5 s', {kind: 'delay', ms: 5000}],
  ['never answers', {kind: 'stall'}],
  ['breaks the connection', {kind: 'drop'}],
  ['works, then breaks the connection', {kind: 'lose answer'}],
];

const ANYTHING = '* *';

const faults = element('div');

const order = (method: string, path: string, body?: unknown) =>
  fetch(path, {method, body: JSON.stringify(body)});

const describe = (fault: Fault): string => {
  const [text] = EFFECTS.find(
    ([, effect]) =>
      effect.kind === fault.kind &&
      (effect.kind !== 'status' || fault.kind !== 'status' || effect.status === fault.status),
  ) ?? [fault.kind];
  const request = fault.path === '*' ? 'Every request' : `${fault.method} ${fault.path}`;
  return `${request} ${text}${fault.once ? ', once' : ''}`;
};

export const updateFaults = (list: readonly Fault[]): void =>
  faults.replaceChildren(
    ...list.map(fault =>
      row(
        element('span', {className: 'grow wrong'}, describe(fault)),
        button('End', () => order('DELETE', `/control/faults?id=${fault.id}`)),
      ),
    ),
  );

/** Lets the services fail in every way in which they do in life. */
export const showTrouble = async (): Promise<void> => {
  const known: string[] = await (await fetch('/control/requests')).json();
  const request = element(
    'select',
    {ariaLabel: 'Request'},
    element('option', {value: ANYTHING}, 'Every request'),
    ...known.map(name => element('option', {value: name}, name)),
  );
  const effect = element(
    'select',
    {ariaLabel: 'Effect'},
    ...EFFECTS.map(([text], index) => element('option', {value: String(index)}, text)),
  );
  const addFault = (once: boolean) => {
    const [method, path] = request.value.split(' ');
    const chosen = EFFECTS[Number(effect.value)]?.[1];
    void order('POST', '/control/faults', {...chosen, method, path, once});
  };
  fill(
    'trouble',
    'Trouble',
    row(request, effect),
    buttons(
      button('Once', () => addFault(true)),
      button('Until I end it', () => addFault(false)),
    ),
    faults,
    buttons(
      button('Expire all sign-ins', () => order('POST', '/control/end-sessions')),
      button('Reset the backend', () => order('POST', '/control/reset')),
    ),
  );
};
