import {type FunctionComponent, lazy} from 'react';

/** A screen whose code loads when the screen is first opened. */
export const lazyScreen = <Name extends string, Props extends object>(
  load: () => Promise<Record<Name, FunctionComponent<Props>>>,
  name: Name,
) => lazy(async () => ({default: (await load())[name]}));
