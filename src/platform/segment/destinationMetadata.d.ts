// The SDK ships this step without offering it from its entry.
declare module '@segment/analytics-react-native/lib/module/plugins/DestinationMetadataEnrichment' {
  export * from '@segment/analytics-react-native/lib/typescript/src/plugins/DestinationMetadataEnrichment';
}
