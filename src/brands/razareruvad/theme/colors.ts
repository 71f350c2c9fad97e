/** This brand wears the base colours. */
export const razareruvadColors = {};
