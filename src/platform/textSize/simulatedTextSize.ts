import {Dimensions} from 'react-native';
import {simulatedPhone} from '../simulatedPhone';

const readSize = () => simulatedPhone.switches.textSize;

const tellTests = () =>
  Dimensions.set({
    window: {...Dimensions.get('window'), fontScale: readSize()},
    screen: Dimensions.get('screen'),
  });

const tellBrowser = () => {
  document.documentElement.style.setProperty('--system-text-size', String(readSize()));
  // The toolkit looks at its window anew.
  visualViewport?.dispatchEvent(new Event('resize'));
};

const isBrowser = typeof document !== 'undefined';
if (isBrowser) {
  // The toolkit's window always says 1. This listener corrects it before any other one reads it.
  const correct = ({window}: {window: {fontScale: number}}) => {
    window.fontScale = readSize();
  };
  correct({window: Dimensions.get('window')});
  Dimensions.addEventListener('change', correct);
  const style = document.createElement('style');
  style.textContent = `
    /* Letters in drawings keep their size. */
    svg {--text-size: 1}
    /* On phones a text is as wide as its words, at most as its parent, and makes no room for what stands
       beside it, unless its style lets it shrink. Pictures and fields never make room by themselves. */
    :where([dir=auto]:not(input, textarea)) {flex-shrink: 0; min-width: 0; min-height: 0; max-width: 100%}
    :where(svg, input, textarea) {flex-shrink: 0}
    /* Phones give no room to scroll bars. */
    * {scrollbar-width: none}
  `;
  document.head.append(style);
}

const tell = isBrowser ? tellBrowser : tellTests;
tell();
simulatedPhone.watch(readSize, tell);
