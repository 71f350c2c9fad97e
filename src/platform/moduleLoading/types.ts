/**
 * Waits for an `import()`, which would close the app on phones if the module throws while it loads. With this
 * the import fails instead, each time for the same reason if `load` is the same function.
 */
export type LoadModule = <Module>(load: () => Promise<Module>) => Promise<Module>;
