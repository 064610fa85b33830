import { setStringAsync } from 'expo-clipboard';

/** Rejects where the browser does not let the page copy. */
export async function copyText(text: string): Promise<void> {
  if (!(await setStringAsync(text))) throw new Error('The text could not be copied.');
}
