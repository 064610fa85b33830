/** Whether a text is the address of a web page, and of nothing that would start another app or run a script. */
export const isWebAddress = (address: string): boolean => /^https?:\/\/\S+$/i.test(address);
