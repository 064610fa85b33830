import * as z from 'zod';

/** For a field that holds JSON as its text. */
export const jsonText = <Value>(schema: z.ZodType<Value>) =>
  z
    .string()
    .transform((text, context): unknown => {
      try {
        return JSON.parse(text);
      } catch {
        context.addIssue('It is no JSON.');
        return z.NEVER;
      }
    })
    .pipe(schema);
