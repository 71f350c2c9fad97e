import {type FunctionComponent, useEffect, useState} from 'react';
import {loadModule} from '@/platform/moduleLoading';

interface Code<Props> {
  /** Missing until it has been loaded. */
  Screen?: FunctionComponent<Props>;
  load: () => Promise<void>;
}

export type LazyScreen<Props> = FunctionComponent<Props> & {
  /** Loads the code ahead, so that the screen is there at once when it opens. */
  load: () => Promise<void>;
};

/**
 * A screen whose code loads when the screen is first opened. Until then it is empty. React's own `lazy`
 * would leave it empty for 300 ms at least, and for a moment also when the code is there already.
 */
export function lazyScreen<Name extends string, Props extends object>(
  importScreen: () => Promise<Record<Name, FunctionComponent<Props>>>,
  name: Name,
): LazyScreen<Props> {
  const code: Code<Props> = {
    load: async () => {
      code.Screen ??= (await loadModule(importScreen))[name];
    },
  };
  return Object.assign(
    (props: Props) => {
      const Screen = useCode(code);
      return Screen ? <Screen {...props} /> : null;
    },
    {displayName: name, load: code.load},
  );
}

function useCode<Props>(code: Code<Props>): Code<Props>['Screen'] {
  const [isLoaded, setIsLoaded] = useState(code.Screen !== undefined);
  const [failure, setFailure] = useState<{error: unknown}>();

  useEffect(() => {
    // Not `code.Screen`: it may have come since this was drawn.
    if (!isLoaded) {
      code.load().then(
        () => setIsLoaded(true),
        error => setFailure({error}),
      );
    }
  }, [code, isLoaded]);

  if (failure) {
    throw failure.error;
  }
  return code.Screen;
}
