// The library's own stand-in gives no ids.
export {randomUUID} from 'node:crypto';
