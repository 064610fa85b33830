import type { ExternalPerson } from './external-token';

/** The people who can be chosen on the page that stands in for a provider's. */
export const CONSENT_PEOPLE = {
  // Signs in to the account of the sample player.
  leo: {
    provider: 'Google',
    subject: 'google-leo',
    email: 'player@quorvel.test',
    firstName: 'Leo',
    lastName: 'Park',
  },
  // Has no account yet.
  ava: {
    provider: 'Google',
    subject: 'google-ava',
    email: 'ava.lindgren@mail.test',
    firstName: 'Ava',
    lastName: 'Lindgren',
  },
  // Her address belongs to an account that is not linked to Google.
  dana: {
    provider: 'Google',
    subject: 'google-dana',
    email: 'parent@quorvel.test',
    firstName: 'Dana',
    lastName: 'Whitfield',
  },
  // Signs in to the account of the sample organiser.
  maya: {
    provider: 'Facebook',
    subject: 'facebook-maya',
    email: 'organiser@quorvel.test',
    firstName: 'Maya',
    lastName: 'Torres',
  },
  jonas: {
    provider: 'Facebook',
    subject: 'facebook-jonas',
    email: 'jonas.weber@mail.test',
    firstName: 'Jonas',
    lastName: 'Weber',
  },
  // Shares no e-mail address.
  rosa: { provider: 'Facebook', subject: 'facebook-rosa', firstName: 'Rosa', lastName: 'Iglesias' },
} satisfies Record<string, ExternalPerson>;
