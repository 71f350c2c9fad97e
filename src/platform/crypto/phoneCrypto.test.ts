import {createHmac} from 'node:crypto';
import {AwsV4Signer} from 'aws4fetch';
import './index';
import {phoneCrypto} from './phoneCrypto';

const {subtle} = phoneCrypto;
const encoder = new TextEncoder();

test.each(['k'.repeat(64), 'a key that is longer than a block of the hash '.repeat(2)])(
  'signs with the key "%s" as every other implementation',
  async text => {
    const key = await subtle.importKey('raw', encoder.encode(text));
    const signature = await subtle.sign('HMAC', key, encoder.encode('a request'));
    const expected = createHmac('sha256', text).update('a request').digest('hex');
    expect(Buffer.from(signature).toString('hex')).toBe(expected);
  },
);

test('signs an address as the manual of the cloud storage does', async () => {
  const {url} = await new AwsV4Signer({
    url: 'https://examplebucket.s3.amazonaws.com/test.txt',
    accessKeyId: 'AKIAIOSFODNN7EXAMPLE',
    secretAccessKey: 'wJalrXUtnFEMI/K7MDENG/bPxRfiCYEXAMPLEKEY',
    service: 's3',
    region: 'us-east-1',
    signQuery: true,
    datetime: '20130524T000000Z',
  }).sign();
  expect(url.searchParams.get('X-Amz-Signature')).toBe(
    'aeeed9bbccd4d02ee5c0109b86d86835f995330da4c265957d157751f604d404',
  );
});
