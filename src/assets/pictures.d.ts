/**
 * Lets TypeScript accept imported WebP files as React Native image sources.
 */
declare module '*.webp' {
  const source: import('react-native').ImageSourcePropType;
  export default source;
}
