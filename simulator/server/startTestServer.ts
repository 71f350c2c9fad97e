/*
 * Starts a simulator server for a test and returns its address, a way to send it requests and a
 * way to stop it. Answers are read to their end and parsed as JSON.
 */
import {once} from 'node:events';
import {request} from 'node:http';
import {createSimulatorServer} from './server.ts';

interface Reply<Body> {
  status: number;
  body: Body;
}

interface Message {
  token?: string;
  headers?: Record<string, string>;
  body?: unknown;
}

/** The simulated worlds as browsers reach them: over real HTTP, on a free port. */
export const startTestServer = async () => {
  const server = createSimulatorServer().listen(0);
  // Before the server listens, address() returns null and there is no port yet.
  await once(server, 'listening');
  const address = server.address();
  const port = typeof address === 'object' ? address?.port : undefined;

  /** Sends "METHOD /path" over real HTTP; fails when the connection breaks. */
  const ask = async <Body>(
    line: string,
    {token, headers, body}: Message = {},
  ): Promise<Reply<Body>> => {
    const [method, path] = line.split(' ');
    const sent = request({
      port,
      method,
      path,
      headers: {...headers, ...(token && {Authorization: `Bearer ${token}`})},
    });
    sent.end(body === undefined ? undefined : JSON.stringify(body));
    const [response] = await once(sent, 'response');
    const text = (await response.setEncoding('utf8').toArray()).join('');
    // A body that is not JSON, an empty one included, makes `ask` reject, whatever the status.
    return {status: response.statusCode, body: JSON.parse(text)};
  };

  return {
    url: `http://localhost:${port}`,
    ask,
    stop: () => {
      // close() alone would let open requests run on, so their connections are cut first.
      server.closeAllConnections();
      server.close();
    },
  };
};
