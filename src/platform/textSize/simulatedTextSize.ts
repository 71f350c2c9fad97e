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
  // Letters in drawings keep their size.
  const style = document.createElement('style');
  style.textContent = 'svg {--text-size: 1}';
  document.head.append(style);
}

const tell = isBrowser ? tellBrowser : tellTests;
tell();
simulatedPhone.watch(readSize, tell);
