import { mailLink } from '@/platform/mail-link';
import { smsLink } from '@/platform/sms-link';

/** What is shared, in the words of each way to share it. */
export interface ShareTexts {
  /** Goes to the system's share sheet, and stands in for a missing `sms` or `email`. */
  message: string;
  sms?: string;
  email?: string;
  emailSubject?: string;
}

/**
 * The links that share by text message and by e-mail. `ShareModal` has no row for them: "More" leads to both apps.
 * @unused
 */
export const shareLinks = ({ message, sms, email, emailSubject }: ShareTexts) => ({
  sms: smsLink(sms || message),
  mail: mailLink({ subject: emailSubject || 'QUORVEL', body: email || message }),
});
