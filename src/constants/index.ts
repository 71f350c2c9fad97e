export * from './appConstants';
export * from './storageKeys';
export * from './userConstants';
