import type {Message} from '../server/outbox.ts';
import {button, copyButton, element, fill, row} from './dom.ts';
import {openLink} from './phone.ts';
import {formatTime} from './time.ts';

const OLDER_MESSAGES = 2;

/** What the backend sent to people's phones and mailboxes; the newest code stands out. */
export const showMessages = ([newest, ...older]: readonly Message[]): void => {
  if (!newest) {
    fill('messages', 'Last code sent', element('span', {className: 'quiet'}, 'None yet'));
    return;
  }
  const {code, to, at, link} = newest;
  fill(
    'messages',
    'Last code sent',
    row(
      copyButton(code, 'code'),
      element(
        'span',
        {className: 'grow'},
        to,
        element('br'),
        element('span', {className: 'quiet'}, formatTime(at)),
      ),
      ...(link ? [button('Open its link', () => openLink(link))] : []),
    ),
    ...older
      .slice(0, OLDER_MESSAGES)
      .map(message =>
        element(
          'div',
          {className: 'quiet'},
          `${message.code} to ${message.to}, ${formatTime(message.at)}`,
        ),
      ),
  );
};
