const DIGIT = /[\u0660-\u0669\u06F0-\u06F9]/g;

/**
 * A typed number with the digits 0-9, for a point "." and between thousands ",": some phones' number pads give the Arabic or
 * Persian ones. Each character stays one, and in its place.
 */
export const latinDigits = (typed: string): string =>
  typed
    .replace(DIGIT, (digit) => String(digit.charCodeAt(0) % 16))
    .replaceAll('\u066B', '.')
    .replaceAll('\u066C', ',');
