import type {Client} from '@urql/core';
import {createContext, useContext} from 'react';

/** Hands the content service's client to the screens. */
export const GraphQLContext = createContext<Client | undefined>(undefined);

export function useClient(): Client {
  const client = useContext(GraphQLContext);
  if (!client) {
    throw new Error('This screen stands outside of GraphQLContext');
  }
  return client;
}
