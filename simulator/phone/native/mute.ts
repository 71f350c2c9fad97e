/** React and promises ask every object for these. */
const isOfLanguage = (name: string | symbol): boolean =>
  typeof name === 'symbol' || ['then', 'toJSON', '$$typeof', '__esModule'].includes(name);

const answerNothing = async () => null;

/**
 * A native part that takes every call and answers nothing: for what the app only switches, like the
 * status bar. What it has by itself comes first.
 */
export const mute = <Part extends object>(part: Part): Part =>
  new Proxy(part, {
    get: (target, name) =>
      name in target || isOfLanguage(name) ? Reflect.get(target, name) : answerNothing,
  });
