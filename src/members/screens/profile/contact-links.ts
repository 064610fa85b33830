import { emailAddressValidation } from '@/foundation/text/validators';

// Somebody else has typed these texts. Nothing in them may add a dial code, a receiver or a message.

export const callLinkOf = (phone: string) => `tel:${phone.replace(/[^\d+,]/g, '')}`;

export const mailLinkOf = (email: string) =>
  emailAddressValidation(email) ? `mailto:${encodeURIComponent(email).replace(/%40(?!.*%40)/, '@')}` : undefined;
