import {existsSync, readFileSync} from 'node:fs';
import type {Radio, RadioNews} from '../../src/platform/simulatedRadio.ts';
import {PhoneRadio} from '../sensor/PhoneRadio.ts';
import {createCall, toJson} from '../server/http.ts';
import type {Simulator} from '../server/simulator.ts';
import {layOut} from './layout/layOut.ts';
import type {Layout, View} from './layout/View.ts';
import type {Download} from './native/files.ts';

const JSON_TYPE = 'application/json';

interface Response {
  status: number;
  headers: Record<string, string>;
  text: string;
}

/** What the phone can ask of the world around it. */
export interface WorldLine extends Radio {
  request(
    method: string,
    url: string,
    headers: Record<string, string>,
    text?: string,
  ): Promise<Response>;
  download(url: string): Promise<Download>;
  openSocket(url: string): Promise<void>;
  sendThroughSocket(message: string): Promise<void>;
  /** Phones' engines can't run the library that does it. */
  layOut(views: View[]): Promise<Layout>;
}

const readBody = (headers: Record<string, string>, text?: string): unknown =>
  text && Object.values(headers).some(value => value.startsWith(JSON_TYPE))
    ? JSON.parse(text)
    : text;

/** The world as a phone reaches it. */
export class PhoneLine extends PhoneRadio implements WorldLine {
  /** What has been sent through lasting connections. */
  readonly socketMessages: string[] = [];
  private readonly simulator: Simulator;

  constructor(simulator: Simulator, tell: (news: RadioNews) => void) {
    super(simulator.surroundings, tell);
    this.simulator = simulator;
  }

  async download(url: string): Promise<Download> {
    const {pathname} = new URL(url);
    // Read at once: time stands still until the phone has its answer.
    const file = `simulator${pathname}`;
    return pathname.startsWith('/media/') && existsSync(file)
      ? {status: 200, content: readFileSync(file, 'base64')}
      : {status: 404, content: ''};
  }

  async layOut(views: View[]): Promise<Layout> {
    return layOut(views);
  }

  async openSocket(): Promise<void> {}

  async sendThroughSocket(message: string): Promise<void> {
    this.socketMessages.push(message);
  }

  async request(
    method: string,
    url: string,
    headers: Record<string, string>,
    text?: string,
  ): Promise<Response> {
    const call = createCall(method, url, headers, readBody(headers, text));
    const answer = await this.simulator.ask(call);
    if (!answer) {
      throw new Error('The connection is broken');
    }
    const {status, body, contentType = JSON_TYPE} = answer;
    return {status, headers: {'content-type': contentType}, text: toJson(body)};
  }
}
