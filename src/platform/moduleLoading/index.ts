import type {LoadModule} from './types';

/** What went wrong, by what loads the module. Phones load none twice: one that has failed comes back empty. */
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
