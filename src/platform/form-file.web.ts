import type { FormFile } from './form-file';

export type { FormFile } from './form-file';

export async function formFile(file: { path: string; type: string; name: string }): Promise<FormFile> {
  const content = await (await fetch(file.path)).blob();
  return new File([content], file.name, { type: file.type });
}
