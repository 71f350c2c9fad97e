import {simulatedPhone} from '../simulatedPhone';
import type {Keyboard} from './types';

// The simulated phone shows no keyboard, but it knows when one would be up: while a text is edited.
if (typeof document !== 'undefined') {
  let isTouched = false;
  const update = () => {
    // A button takes the focus away from the text. The page must not move before it is pressed.
    if (!isTouched) {
      const isKeyboardVisible = document.activeElement?.matches('input, textarea') ?? false;
      simulatedPhone.turn({isKeyboardVisible});
    }
  };
  const touch = ({type}: Event) => {
    isTouched = type === 'pointerdown';
    setTimeout(update);
  };
  for (const event of ['pointerdown', 'pointerup', 'pointercancel']) {
    document.addEventListener(event, touch);
  }
  document.addEventListener('focusin', update);
  document.addEventListener('focusout', () => setTimeout(update));
}

export const keyboard: Keyboard = {
  subscribe: listener =>
    simulatedPhone.watch(() => simulatedPhone.switches.isKeyboardVisible, listener),
};
