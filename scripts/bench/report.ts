/** One line of the report: what was measured, the figure, and what it is held against. */
export type Line = [what: string, figure: string, yardstick: string];

export const ms = (time: number) => `${time.toFixed(0)} ms`;
export const kilobytes = (bytes: number) => `${(bytes / 1024).toFixed(0)} KB`;

export function printLines(lines: Line[]): void {
  for (const [what, figure, yardstick] of lines) console.log(`${what.padEnd(34)}${figure.padEnd(44)}  ${yardstick}`);
}
