import {ask} from './machine.ts';

const {SharedObject} = globalThis.expo;

interface RequestOptions {
  method: string;
  headers: [name: string, value: string][];
}

/** What Expo's `fetch` takes from its native side. Bodies are texts: the app sends and gets no other. */
class NativeResponse extends SharedObject {
  _rawHeaders: [name: string, value: string][] = [];
  status = -1;
  statusText = '';
  url = '';
  redirected = false;
  content = '';

  async text(): Promise<string> {
    return this.content;
  }

  async arrayBuffer(): Promise<ArrayBufferLike> {
    return new TextEncoder().encode(this.content).buffer;
  }

  async startStreaming(): Promise<Uint8Array> {
    return new TextEncoder().encode(this.content);
  }

  cancelStreaming(): void {}
}

class NativeRequest extends SharedObject {
  private readonly response: NativeResponse;

  constructor(response: NativeResponse) {
    super();
    this.response = response;
  }

  async start(url: string, {method, headers}: RequestOptions, body?: Uint8Array): Promise<void> {
    const text = body && new TextDecoder().decode(body);
    const answer = await ask('request', method, url, Object.fromEntries(headers), text);
    this.response.status = answer.status;
    this.response._rawHeaders = Object.entries(answer.headers);
    this.response.url = url;
    this.response.content = answer.text;
  }

  cancel(): void {}
}

export const fetchModule = {NativeRequest, NativeResponse};
