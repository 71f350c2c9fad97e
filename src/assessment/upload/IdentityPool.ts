import axios from 'axios';
import {looseObject, number, string} from 'valibot';
import {objectStorage} from '@/platform/objectStorage';
import {readAnswer} from '@/services/api/readAnswer';

/** Signs what is sent to the cloud storage. */
export interface Credentials {
  accessKeyId: string;
  secretAccessKey: string;
  sessionToken: string;
}

const identityAnswer = looseObject({IdentityId: string()});

const credentialsAnswer = looseObject({
  Credentials: looseObject({
    AccessKeyId: string(),
    SecretKey: string(),
    SessionToken: string(),
    /** Seconds since 1970 */
    Expiration: number(),
  }),
});

/** ms */
const TIMEOUT = 30_000;
/** With less left, credentials could expire before a transfer begins. ms */
const SHORTEST_LIFE = 5 * 60_000;

const ask = (operation: string, body: object) =>
  axios.post<unknown>(objectStorage.identityUrl, body, {
    headers: {
      'Content-Type': 'application/x-amz-json-1.1',
      'X-Amz-Target': `AWSCognitoIdentityService.${operation}`,
    },
    timeout: TIMEOUT,
  });

/** Gives out credentials for a short time, so that the app holds none of its own. */
export class IdentityPool {
  private credentials: Credentials | undefined;
  /** ms, by the cloud's clock */
  private expiration = 0;
  /** How far the cloud's clock is ahead of the phone's, in ms. */
  private clockOffset = 0;

  constructor(private readonly id: string) {}

  /** By the cloud's clock: it refuses what a phone with a wrong one would sign. */
  get now(): Date {
    return new Date(Date.now() + this.clockOffset);
  }

  async getCredentials(): Promise<Credentials> {
    if (this.credentials && this.expiration - this.now.getTime() > SHORTEST_LIFE) {
      return this.credentials;
    }
    const identity = await ask('GetId', {IdentityPoolId: this.id});
    const {IdentityId} = readAnswer(identityAnswer, identity.data);
    const {data, headers} = await ask('GetCredentialsForIdentity', {IdentityId});
    const {AccessKeyId, SecretKey, SessionToken, Expiration} = readAnswer(
      credentialsAnswer,
      data,
    ).Credentials;
    this.clockOffset = Date.parse(headers.date) - Date.now() || 0;
    this.expiration = Expiration * 1000;
    this.credentials = {
      accessKeyId: AccessKeyId,
      secretAccessKey: SecretKey,
      sessionToken: SessionToken,
    };
    return this.credentials;
  }

  /** The storage may have refused them. */
  forgetCredentials(): void {
    this.credentials = undefined;
  }
}
