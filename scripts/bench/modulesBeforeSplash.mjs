import {fileURLToPath} from 'node:url';
import {Bundle} from '../../simulator/phone/Bundle.ts';
import {startNodeEngine} from '../../simulator/phone/engines.ts';
import {linkModules} from '../../simulator/phone/linkModules.ts';

/** An empty app runs 204 of them. */
const AIM = 500;

const NATIVE_SIDE = fileURLToPath(new URL('../../simulator/phone/native/main.ts', import.meta.url));
/** Steps of the app; by then it has drawn something, or never will. */
const LONGEST_START = 1000;

/** Runs between the bundle's own loader and its first module. */
const COUNT_MODULES = `
{
  const {__d: define, nativeFabricUIManager: renderer, tellBench} = globalThis;
  const {completeRoot} = renderer;
  let count = 0;
  globalThis.__d = (run, ...rest) =>
    define((...values) => {
      count += 1;
      run(...values);
    }, ...rest);
  const hasAnimation = views =>
    views.some(({name, children}) => name === 'LottieAnimationView' || hasAnimation(children));
  renderer.completeRoot = (root, views) => {
    if (hasAnimation(views)) {
      tellBench(JSON.stringify({kind: 'splash', count}));
    }
    completeRoot(root, views);
  };
}`;

const count = async () => {
  const {code} = new Bundle('android');
  const firstModule = code.indexOf('\n__d(');
  const timers = [];
  let result;
  const engine = await startNodeEngine({
    // The native side takes the way out of the engine for itself.
    nativeSide: `globalThis.tellBench = tellMachine;${linkModules(NATIVE_SIDE)}`,
    onMessage: message => {
      if (message.kind === 'timer') {
        timers.push(message.id);
      } else if (message.kind === 'splash') {
        result ??= message.count;
      }
    },
  });
  const send = message => engine.send({...message, now: Date.now()});
  const phone = {os: 'android', hasFirebase: true, settings: {APP_BRAND: 'orvello'}};
  await send({kind: 'order', name: 'switchOn', args: [phone]});
  await engine.run(code.slice(0, firstModule) + COUNT_MODULES + code.slice(firstModule));
  await send({kind: 'order', name: 'openApp', args: []});
  for (let step = 0; result === undefined && step < LONGEST_START; step += 1) {
    await send({kind: 'timer', id: timers.shift()});
  }
  engine.stop();
  return result;
};

/** The steadiest measure of a start: it is the same on every machine, however busy. */
export const printModulesBeforeSplash = async () => {
  const result = (await count()) ?? 'The splash never shows.';
  console.log(
    `\nModules that run on Android before the splash shows (aim: below ${AIM})\n  ${result}`,
  );
};
