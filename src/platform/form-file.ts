export type FormFile = Blob;

/** What `FormData.append` takes as a file on this system. */
export async function formFile(file: { path: string; type: string; name: string }): Promise<FormFile> {
  // React Native's own form reads the file from its address when the request goes out.
  return { uri: file.path, type: file.type, name: file.name } as unknown as Blob;
}
