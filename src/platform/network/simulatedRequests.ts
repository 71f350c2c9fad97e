import {simulatedPhone} from '../simulatedPhone';

const isOffline = () => simulatedPhone.switches.network === 'offline';

const whenSent = () =>
  new Promise<void>(resolve => setTimeout(resolve, simulatedPhone.networkDelay));

/** Lets the browser's own requests meet the simulated phone's network: none, slow or as it is. */
export const installSimulatedNetwork = (): void => {
  if (typeof XMLHttpRequest === 'undefined' || typeof window === 'undefined' || !window.location) {
    return;
  }
  const sendRequest = XMLHttpRequest.prototype.send;
  XMLHttpRequest.prototype.send = function (body) {
    whenSent().then(() => {
      if (isOffline()) {
        this.dispatchEvent(new ProgressEvent('error'));
      } else if (this.readyState === XMLHttpRequest.OPENED) {
        sendRequest.call(this, body);
      }
    });
  };
  const fetchFromWorld = window.fetch.bind(window);
  window.fetch = async (...request) => {
    await whenSent();
    if (isOffline()) {
      throw new TypeError('Network request failed');
    }
    return fetchFromWorld(...request);
  };
};
