import {createServer, type IncomingHttpHeaders, type ServerResponse} from 'node:http';
import type {AddressInfo} from 'node:net';
import axios, {type AxiosAdapter, AxiosError} from 'axios';
import {simulatedPhone} from '@/platform/simulatedPhone';

export interface ReceivedRequest {
  method: string;
  path: string;
  query: URLSearchParams;
  headers: IncomingHttpHeaders;
  body: unknown;
}

/** What the backend says next. Without a status it never answers. */
export interface TestAnswer {
  status?: number;
  body?: unknown;
  contentType?: string;
}

const BASE_PATH = '/api';

/** A real HTTP server for tests. The app reaches it through the simulated phone's network. */
export class TestBackend {
  requests: ReceivedRequest[] = [];
  answer: (request: ReceivedRequest) => TestAnswer = () => ({status: 200, body: {}});

  private readonly server = createServer((request, response) => {
    let text = '';
    request.setEncoding('utf8');
    request.on('data', chunk => {
      text += chunk;
    });
    request.on('end', () => {
      const url = new URL(request.url ?? '/', 'http://backend');
      const received = {
        method: request.method ?? '',
        path: url.pathname.slice(BASE_PATH.length),
        query: url.searchParams,
        headers: request.headers,
        body: text && JSON.parse(text),
      };
      this.requests.push(received);
      this.reply(response, this.answer(received));
    });
  });

  async start(): Promise<void> {
    await new Promise<void>(resolve => this.server.listen(0, resolve));
    const {port} = this.server.address() as AddressInfo;
    const {default: send} = jest.requireActual<{default: AxiosAdapter}>(
      'axios/unsafe/adapters/http.js',
    );
    axios.defaults.adapter = async config => {
      if (simulatedPhone.switches.network === 'offline') {
        throw new AxiosError('Network Error', AxiosError.ERR_NETWORK, config);
      }
      return send({...config, baseURL: `http://localhost:${port}${BASE_PATH}`});
    };
  }

  async stop(): Promise<void> {
    this.server.closeAllConnections();
    await new Promise(resolve => this.server.close(resolve));
  }

  private reply(
    response: ServerResponse,
    {status, body, contentType = 'application/json'}: TestAnswer,
  ) {
    if (status) {
      response.writeHead(status, {'Content-Type': contentType});
      response.end(JSON.stringify(body));
    }
  }
}
