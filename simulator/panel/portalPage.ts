// Runs in the simulated pages of the web portal.

const steps = [...document.querySelectorAll('section')];

const getStep = () => steps.find(({hidden}) => !hidden);

const goOn = () => {
  const [current, next] = steps.slice(steps.findIndex(({hidden}) => !hidden));
  if (current && next) {
    current.hidden = true;
    next.hidden = false;
  }
};

for (const button of document.querySelectorAll('button')) {
  button.onclick = () => {
    const {message, awaits} = button.dataset;
    if (message) {
      // The web view has put it there.
      Reflect.get(window, 'ReactNativeWebView')?.postMessage(message);
    }
    button.disabled = Boolean(awaits);
    if (!awaits && getStep()?.contains(button)) {
      goOn();
    }
  };
}

/** What the app answers. */
window.addEventListener('message', ({data}) => {
  const output = document.querySelector('output');
  if (output) {
    output.textContent = String(data);
  }
  const step = getStep();
  const button = step?.querySelector('button');
  const failure = step?.querySelector<HTMLElement>('.failure');
  if (button?.dataset.awaits && failure) {
    button.disabled = false;
    failure.hidden = data === button.dataset.awaits;
    if (failure.hidden) {
      goOn();
    }
  }
});
