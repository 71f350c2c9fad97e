import {simulatedPhone} from '../simulatedPhone';
import type {Keyboard} from './types';

// The simulated phone shows no keyboard, but it knows when one would be up: while a text is edited.
if (typeof document !== 'undefined') {
  const update = () =>
    simulatedPhone.turn({
      isKeyboardVisible: document.activeElement?.matches('input, textarea') ?? false,
    });
  document.addEventListener('focusin', update);
  document.addEventListener('focusout', () => setTimeout(update));
}

export const keyboard: Keyboard = {
  subscribe: listener =>
    simulatedPhone.watch(() => simulatedPhone.switches.isKeyboardVisible, listener),
};
