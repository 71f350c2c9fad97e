/** This brand sends only what both brands share. */
export const razareruvadAnalytics = {AnalyticEvents: {}, AnalyticScreens: {}};
