import {randomUUID} from 'node:crypto';
import {HOUR} from '../durations.ts';
import {type Call, Refusal, readText} from '../http.ts';

interface StoredObject {
  bytes: Uint8Array;
  contentType: string | undefined;
}

const LIFE_OF_CREDENTIALS = HOUR;

/** "us-west-2:" and a UUID name a pool and each identity in it. */
const ID = /^[a-z]{2}-[a-z]+-\d:[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/;

/** The cloud storage that keeps the recordings, and the identity pool that lets phones put them there. */
export class CloudStorage {
  /** By name. */
  readonly objects = new Map<string, StoredObject>();
  /** By access key. */
  private readonly sessions = new Map<string, {token: string; end: number}>();

  /** Anybody may be a guest of the pool, and every guest may write. */
  answerIdentity({headers, body}: Call): unknown {
    switch (headers['x-amz-target']) {
      case 'AWSCognitoIdentityService.GetId':
        checkId(readText(body, 'IdentityPoolId'));
        return {IdentityId: `us-west-2:${randomUUID()}`};
      case 'AWSCognitoIdentityService.GetCredentialsForIdentity':
        checkId(readText(body, 'IdentityId'));
        return {Credentials: this.createCredentials()};
      default:
        throw new Refusal(400, 'UnknownOperationException');
    }
  }

  /** "/storage/bucket/name", with the credentials in the query. */
  put({path, query, headers, body}: Call): unknown {
    const [accessKey = ''] = (query.get('X-Amz-Credential') ?? '').split('/');
    const session = this.sessions.get(accessKey);
    const isSigned = /^[\da-f]{64}$/.test(query.get('X-Amz-Signature') ?? '');
    if (!isSigned || session?.token !== query.get('X-Amz-Security-Token')) {
      throw new Refusal(403, 'SignatureDoesNotMatch');
    }
    if (session.end < Date.now()) {
      throw new Refusal(400, 'ExpiredToken');
    }
    if (!(body instanceof Uint8Array)) {
      throw new Refusal(400, 'MissingContent');
    }
    const name = decodeURIComponent(path.split('/').at(-1) ?? '');
    this.objects.set(name, {bytes: body, contentType: headers['content-type']});
    return {};
  }

  private createCredentials() {
    const accessKey = `ASIA${randomUUID().slice(-12).toUpperCase()}`;
    const session = {token: randomUUID(), end: Date.now() + LIFE_OF_CREDENTIALS};
    this.sessions.set(accessKey, session);
    return {
      AccessKeyId: accessKey,
      SecretKey: randomUUID(),
      SessionToken: session.token,
      Expiration: session.end / 1000,
    };
  }
}

const checkId = (id: string): void => {
  if (!ID.test(id)) {
    throw new Refusal(400, 'InvalidParameterException');
  }
};
