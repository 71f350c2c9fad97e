import {type Fields, isFields, Refusal} from './http.ts';

/** What happens to a request in place of its answer, or before it. */
export type FaultEffect =
  | {kind: 'status'; status: number; body?: Fields}
  | {kind: 'delay'; ms: number}
  /** The server never answers. */
  | {kind: 'stall'}
  /** The connection breaks before the server did anything. */
  | {kind: 'drop'}
  /** The server does its work, and then the connection breaks. */
  | {kind: 'lose answer'};

export type Fault = FaultEffect & {
  id: number;
  /** "*" stands for every method or path. */
  method: string;
  path: string;
  /** Only for the next request. */
  once: boolean;
};

const matches = (pattern: string, value: string) => pattern === '*' || pattern === value;

const readEffect = (fault: Fields): FaultEffect => {
  const {kind, status, ms, body} = fault;
  if (kind === 'status' && typeof status === 'number' && status >= 200 && status < 600) {
    return {kind, status, body: isFields(body) ? body : undefined};
  }
  if (kind === 'delay' && typeof ms === 'number') {
    return {kind, ms};
  }
  if (kind === 'stall' || kind === 'drop' || kind === 'lose answer') {
    return {kind};
  }
  throw new Refusal(400, 'A fault has a kind: status, delay, stall, drop or lose answer');
};

/** What the services were told to do wrong. */
export class Faults {
  list: Fault[] = [];
  private count = 0;

  add(request: Fields): Fault {
    this.count += 1;
    const {method, path, once} = request;
    const fault: Fault = {
      ...readEffect(request),
      id: this.count,
      method: typeof method === 'string' ? method : '*',
      path: typeof path === 'string' ? path : '*',
      once: once !== false,
    };
    this.list = [...this.list, fault];
    return fault;
  }

  remove(id: number): void {
    this.list = this.list.filter(fault => fault.id !== id);
  }

  clear(): void {
    this.list = [];
  }

  /** The fault that this request meets. */
  take(method: string, path: string): Fault | undefined {
    const fault = this.list.find(
      candidate => matches(candidate.method, method) && matches(candidate.path, path),
    );
    if (fault?.once) {
      this.remove(fault.id);
    }
    return fault;
  }
}
