/** Waits for an `import()`. It fails with whatever the module throws while it loads. */
export type LoadModule = <Module>(load: () => Promise<Module>) => Promise<Module>;
