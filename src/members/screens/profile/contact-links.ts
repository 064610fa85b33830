import { emailAddressValidation } from '@/foundation/text/validators';

// Other users enter these values, so they are sanitised: they must not inject a dial code, a recipient or a message.

export const callLinkOf = (phone: string) => `tel:${phone.replace(/[^\d+,]/g, '')}`;

export const mailLinkOf = (email: string) =>
  emailAddressValidation(email) ? `mailto:${encodeURIComponent(email).replace(/%40(?!.*%40)/, '@')}` : undefined;
