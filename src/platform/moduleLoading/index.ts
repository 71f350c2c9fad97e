import type {LoadModule} from './types';

/**
 * The errors of modules that could not load, by the function that loads them. Phones run a module only once: the next
 * import of one that has failed gives an empty module.
 */
const failures = new Map<unknown, {error: unknown}>();

/** Phones run the module within the call, and would close the app for what it throws. */
export const loadModule: LoadModule = async load => {
  const closeApp = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler(error => failures.set(load, {error}));
  let loading: ReturnType<typeof load>;
  try {
    loading = load();
  } finally {
    ErrorUtils.setGlobalHandler(closeApp);
  }
  const failure = failures.get(load);
  if (failure) {
    throw failure.error;
  }
  return loading;
};
