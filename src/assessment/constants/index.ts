// Everything by one name, for the screens of the assessment. The pages bring large animations along, so
// whatever is loaded before them imports the file that it needs.
export * from './limits';
export * from './pageLists';
export * from './pages';
export * from './progressTemplates';
export * from './resultTables';
export * from './stepIndicatorStyles';
export * from './vexaAutomationIDs';
export * from './vocabulary';
