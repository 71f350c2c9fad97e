import type {GuideKeyboard, TrapFocus} from './types';

const FOCUSABLE = 'a[href], button, input, select, textarea, [tabindex]:not([tabindex="-1"])';

/** The toolkit takes the space bar for buttons only. */
const CHOICES = '[role="checkbox"], [role="radio"]';

/** Only the view on top holds the focus; the ones beneath wait until it lets go. */
const traps: {element: HTMLElement; onEscape: () => void}[] = [];

export const trapFocus: TrapFocus = (view, onEscape) => {
  // In tests views are plain records, and there is no page that could focus anything.
  if (typeof HTMLElement === 'undefined' || !(view instanceof HTMLElement)) {
    return () => {};
  }
  const trap = {element: view, onEscape};
  const focusedBefore = document.activeElement;
  traps.push(trap);
  view.focus({preventScroll: true});

  return () => {
    traps.splice(traps.indexOf(trap), 1);
    const {activeElement, body} = document;
    // The app may have put the focus elsewhere already.
    const isFocusLeft = !activeElement || activeElement === body || view.contains(activeElement);
    if (isFocusLeft && focusedBefore instanceof HTMLElement && focusedBefore.isConnected) {
      focusedBefore.focus({preventScroll: true});
    }
  };
};

export const guideKeyboard: GuideKeyboard = () => {
  if (typeof document === 'undefined') {
    return () => {};
  }
  // In the capture phase, because text fields stop the propagation of their keys.
  document.addEventListener('keydown', handleKey, {capture: true});
  return () => document.removeEventListener('keydown', handleKey, {capture: true});
};

function handleKey(event: KeyboardEvent): void {
  const trap = traps.at(-1);
  if (trap && event.key === 'Escape') {
    event.stopPropagation();
    trap.onEscape();
  }
  if (event.key === 'Tab') {
    passOverHidden();
    if (trap) {
      keepTabInside(trap.element, event);
    }
  }
  const {target} = event;
  if (event.key === ' ' && target instanceof HTMLElement && target.matches(CHOICES)) {
    event.preventDefault();
    target.click();
  }
}

/** Pages that are covered by another one are hidden from screen readers, but not from the Tab key. */
function passOverHidden(): void {
  const hidden = [...document.querySelectorAll<HTMLElement>('[aria-hidden="true"]')];
  const setInert = (inert: boolean) => {
    for (const element of hidden) {
      element.inert = inert;
    }
  };
  setInert(true);
  // The browser has moved the focus by then.
  setTimeout(() => setInert(false));
}

function keepTabInside(element: HTMLElement, event: KeyboardEvent): void {
  const controls = [...element.querySelectorAll<HTMLElement>(FOCUSABLE)];
  const [first, last] = event.shiftKey
    ? [controls.at(-1), controls[0]]
    : [controls[0], controls.at(-1)];
  const focused = document.activeElement;
  const isAtEdge = focused === last || focused === element || !element.contains(focused);
  if (isAtEdge) {
    event.preventDefault();
    first?.focus();
  }
}
