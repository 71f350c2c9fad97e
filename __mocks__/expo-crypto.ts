// The library's own stand-in gives no ids.
export {getRandomValues, randomUUID} from 'node:crypto';
