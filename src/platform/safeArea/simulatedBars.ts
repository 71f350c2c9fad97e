import {simulatedPhone} from '../simulatedPhone';
import {readEdges} from './simulatedEdges';

const STYLE = `
  :host {
    position: fixed; inset: 0; z-index: 2147483647; pointer-events: none; user-select: none;
    color: #202130
  }
  .bar {
    position: absolute; display: flex; align-items: center; justify-content: space-around;
    font: 600 13px sans-serif
  }
  .takes-taps {pointer-events: auto}
  .notch {width: 120px; height: 60%; border-radius: 20px; background: #202130}
  .upright.notch {width: 60%; height: 120px}
  /* A page that is dark at the top can be white down there. */
  .line {
    width: 139px; height: 5px; border-radius: 3px;
    background: color-mix(in srgb, currentColor 55%, #202130)
  }
  button {border: 0; padding: 8px 24px; font-size: 22px; line-height: 1; background: none;
    color: color-mix(in srgb, currentColor 55%, #202130)
  }
`;

const create = (className: string, ...content: (Node | string)[]) => {
  const part = document.createElement('div');
  part.className = className;
  part.append(...content);
  return part;
};

const createButton = (sign: string, press: () => void) => {
  const button = document.createElement('button');
  button.textContent = sign;
  button.onclick = press;
  return button;
};

/** Leaves the app, and comes back to it. */
const pressHome = () => {
  const {appState} = simulatedPhone.switches;
  simulatedPhone.turn({appState: appState === 'active' ? 'background' : 'active'});
};

const createButtons = () => [
  createButton('◁', () => simulatedPhone.pressBack()),
  createButton('○', pressHome),
];

/** The bars that lie over the app at the moment. */
const createBars = (): HTMLElement[] => {
  const {os, edges, isKeyboardVisible} = simulatedPhone.switches;
  const {top, right, bottom, left} = readEdges({width: innerWidth, height: innerHeight});
  const isIphone = os === 'ios';
  const hasButtons = !isIphone && edges === 'wide';
  // An iPhone passes on what is tapped beside its notch in landscape, and around the line below.
  const bar = isIphone ? 'bar' : 'bar takes-taps';
  const bars: [HTMLElement, Partial<CSSStyleDeclaration>, number][] = [
    [
      create(
        'bar takes-taps',
        '9:41',
        create(isIphone && edges !== 'none' ? 'notch' : ''),
        '100 %',
      ),
      {top: '0', left: '0', right: '0', height: `${top}px`},
      top,
    ],
    [
      create(bar, ...(hasButtons ? createButtons() : [create('line')])),
      {bottom: '0', left: '0', right: '0', height: `${bottom}px`},
      // A phone's keyboard stands on this bar, and the app ends above both.
      isKeyboardVisible ? 0 : bottom,
    ],
    [
      create(bar, create('upright notch')),
      {top: '0', bottom: '0', left: '0', width: `${left}px`},
      left,
    ],
    [
      create(bar, ...(hasButtons ? createButtons() : [])),
      {top: '0', bottom: '0', right: '0', width: `${right}px`, flexDirection: 'column'},
      right,
    ],
  ];
  return bars
    .filter(([, , size]) => size > 0)
    .map(([element, place]) => {
      Object.assign(element.style, place);
      return element;
    });
};

/** Draws the notch and the system's bars over the page. The app knows nothing of them. */
const showBars = () => {
  const host = create('');
  host.id = 'phone-edges';
  host.ariaHidden = 'true';
  // What is being written stays in focus, as on a phone.
  host.addEventListener('mousedown', event => event.preventDefault());
  const root = host.attachShadow({mode: 'open'});
  const style = document.createElement('style');
  style.textContent = STYLE;
  const draw = () => root.replaceChildren(style, ...createBars());
  draw();
  addEventListener('resize', draw);
  simulatedPhone.watch(() => {
    const {os, edges, isKeyboardVisible} = simulatedPhone.switches;
    return {os, edges, isKeyboardVisible};
  }, draw);
  document.body.append(host);
};

if (typeof document !== 'undefined') {
  showBars();
}
