// Everything by one name, for the screens of the assessment.
export * from './limits';
export * from './preAssessmentPages';
export * from './progressTemplates';
export * from './resultTables';
export * from './stepIndicatorStyles';
export * from './vexaAutomationIDs';
export * from './vocabulary';
