import {simulatedPhone} from '../simulatedPhone';

const isOffline = () => simulatedPhone.switches.network === 'offline';

const whenSent = () =>
  new Promise<void>(resolve => setTimeout(resolve, simulatedPhone.networkDelay));

/** A phone holds all of the app; the browser fetches code and files of the app when they are needed. */
const isPartOfApp = (request: RequestInfo | URL): boolean =>
  /\.bundle\?|\/_expo\/|\/assets\//.test(
    request instanceof Request ? request.url : String(request),
  );

/** Lets the browser's own requests meet the simulated phone's network: none, slow or as it is. */
export const installSimulatedNetwork = (): void => {
  if (typeof XMLHttpRequest === 'undefined' || typeof window === 'undefined' || !window.location) {
    return;
  }
  const sendRequest = XMLHttpRequest.prototype.send;
  XMLHttpRequest.prototype.send = function (body) {
    void whenSent().then(() => {
      if (isOffline()) {
        this.dispatchEvent(new ProgressEvent('error'));
      } else if (this.readyState === XMLHttpRequest.OPENED) {
        sendRequest.call(this, body);
      }
    });
  };
  const fetchFromWorld = window.fetch.bind(window);
  window.fetch = async (...request) => {
    if (isPartOfApp(request[0])) {
      return fetchFromWorld(...request);
    }
    await whenSent();
    if (isOffline()) {
      throw new TypeError('Network request failed');
    }
    return fetchFromWorld(...request);
  };
};
