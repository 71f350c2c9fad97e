import type {Seed} from '../server/accounts.ts';
import {button, copyButton, element, fill, row} from './dom.ts';
import {brand, installAfterFormerApp} from './phone.ts';

const createPerson = ({about, email, phone, firstName, legacyToken}: Seed) => {
  const logins = brand === 'orvello' ? [email, phone] : [phone];
  return element(
    'div',
    {className: 'person'},
    element('b', {}, firstName),
    ` ${about}`,
    row(
      ...logins.map(login => copyButton(login)),
      ...(legacyToken
        ? [button('Start as after the former app', () => installAfterFormerApp(legacyToken))]
        : []),
    ),
  );
};

/** Who can sign in to the brand that the phone shows. */
export const showPeople = async (): Promise<void> => {
  const everybody: Seed[] = await (await fetch('/control/people')).json();
  const people = everybody.filter(person => person.brand === brand);
  const password = people[0]?.password ?? '';
  fill(
    'people',
    'Sign in as',
    ...people.map(createPerson),
    element(
      'p',
      {className: 'quiet'},
      ...(brand === 'orvello'
        ? ['Password for all: ', copyButton(password)]
        : ['The code for a phone number shows on the right.']),
    ),
  );
};
