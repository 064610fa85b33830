import { getDocumentAsync } from 'expo-document-picker';

export interface PickedFile {
  /** The file's local URI, for `formFile`. */
  path: string;
  mime: string;
  name: string;
  /** In bytes, if the system reports it. */
  size?: number;
}

const UNKNOWN_TYPE = 'application/octet-stream';

/** Lets the user choose files of any type, several at once. The list is empty when the user leaves without one. */
export async function pickFiles(): Promise<PickedFile[]> {
  // Without `base64: false` a browser reads each file into memory at once.
  const { assets } = await getDocumentAsync({ multiple: true, base64: false });
  return (assets ?? []).map(({ uri, mimeType, name, size }) => ({
    path: uri,
    mime: mimeType || UNKNOWN_TYPE,
    name,
    size,
  }));
}
