import type {KeepCaret} from './types';

/** A browser moves the caret to the end of a text that is replaced. */
export const keepCaret: KeepCaret = input => {
  // In tests inputs are plain records.
  if (typeof HTMLInputElement === 'undefined' || !(input instanceof HTMLInputElement)) {
    return () => {};
  }
  let typed = '';
  let lettersBehind = 0;
  const noteCaret = () => {
    typed = input.value;
    lettersBehind = countLetters(typed.slice(input.selectionEnd ?? typed.length));
  };
  const restoreCaret = ({target}: Event) => {
    if (target === input && input.value !== typed && input.selectionEnd !== null) {
      const caret = placeBefore(lettersBehind, input.value);
      input.setSelectionRange(caret, caret);
    }
  };
  // The page draws the formatted text between the two.
  input.addEventListener('input', noteCaret);
  window.addEventListener('input', restoreCaret);
  return () => {
    input.removeEventListener('input', noteCaret);
    window.removeEventListener('input', restoreCaret);
  };
};

const isLetter = (character: string) => /[\p{L}\p{N}+]/u.test(character);

const countLetters = (text: string) => [...text].filter(isLetter).length;

/** The first place in the text with so many letters and digits behind it. */
function placeBefore(lettersBehind: number, text: string): number {
  let place = text.length;
  while (lettersBehind > 0 && place > 0 && countLetters(text.slice(place - 1)) <= lettersBehind) {
    place--;
  }
  return place;
}
