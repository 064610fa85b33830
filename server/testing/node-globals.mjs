// Loaded before the test runner. A test that draws screens replaces these by a browser's; the local server, which runs in the
// same process, keeps Node's own.
const NAMES = [
  'AbortController',
  'AbortSignal',
  'Blob',
  'File',
  'FormData',
  'Headers',
  'ReadableStream',
  'Request',
  'Response',
  'URL',
  'URLSearchParams',
  'fetch',
];
globalThis.nodeGlobals = Object.fromEntries(NAMES.map((name) => [name, globalThis[name]]));
