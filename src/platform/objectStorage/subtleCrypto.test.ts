import {createHmac} from 'node:crypto';
import {subtle} from './subtleCrypto';

const encoder = new TextEncoder();

test.each(['key', 'k'.repeat(64), 'a key that is longer than a block of the hash '.repeat(2)])(
  'signs with the key "%s" as every other implementation',
  async text => {
    const key = await subtle.importKey('raw', encoder.encode(text));
    const signature = await subtle.sign('HMAC', key, encoder.encode('a request'));
    const expected = createHmac('sha256', text).update('a request').digest('hex');
    expect(Buffer.from(signature).toString('hex')).toBe(expected);
  },
);
