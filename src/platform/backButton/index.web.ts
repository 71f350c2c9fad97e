import {simulatedPhone} from '../simulatedPhone';
import type {BackButton} from './types';

let handlers: readonly (() => boolean)[] = [];

simulatedPhone.watch(
  () => simulatedPhone.switches.isBackPressed,
  isPressed => {
    if (isPressed) {
      handlers.toReversed().some(handler => handler());
    }
  },
);

// The browser's own button would leave the page. A step of history in front of it takes the press. Safari
// passes over steps that no tap has made, so each tap adds one.
if (typeof history !== 'undefined' && typeof addEventListener !== 'undefined') {
  const catchNextPress = () => history.pushState(null, '');
  catchNextPress();
  addEventListener('click', catchNextPress, {capture: true});
  addEventListener('popstate', () => {
    catchNextPress();
    simulatedPhone.pressBack();
  });
}

export const backButton: BackButton = {
  subscribe: handler => {
    const ownHandler = () => handler();
    handlers = [...handlers, ownHandler];
    return () => {
      handlers = handlers.filter(other => other !== ownHandler);
    };
  },
};
