import type {LoadModule} from './types';

/** Phones run the module within the call, and would close the app for what it throws. */
export const loadModule: LoadModule = async load => {
  const closeApp = ErrorUtils.getGlobalHandler();
  const failures: {error: unknown}[] = [];
  ErrorUtils.setGlobalHandler(error => failures.push({error}));
  let loading: ReturnType<typeof load>;
  try {
    loading = load();
  } finally {
    ErrorUtils.setGlobalHandler(closeApp);
  }
  const [failure] = failures;
  if (failure) {
    throw failure.error;
  }
  return loading;
};
