import type { FormFile } from './form-file';

export type { FormFile } from './form-file';

export async function formFile(file: { path: string; type: string; name: string }): Promise<FormFile> {
  // `fetch` fails with a TypeError, which would be reported as a bug.
  const answer = await fetch(file.path).catch((cause) => {
    throw new Error('The file cannot be read.', { cause });
  });
  const content = await answer.blob();
  return new File([content], file.name, { type: file.type });
}
