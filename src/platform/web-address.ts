export const isWebAddress = (address: string): boolean => /^https?:\/\/[^\s]+$/i.test(address);
