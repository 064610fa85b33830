/** Names of the states, the federal district and Puerto Rico with their two-letter codes, as the postal service writes them. */
const CODES: Readonly<Record<string, string>> = {
  Alabama: 'AL',
  Alaska: 'AK',
  Arizona: 'AZ',
  Arkansas: 'AR',
  California: 'CA',
  Colorado: 'CO',
  Connecticut: 'CT',
  Delaware: 'DE',
  'District of Columbia': 'DC',
  Florida: 'FL',
  Georgia: 'GA',
  Hawaii: 'HI',
  Idaho: 'ID',
  Illinois: 'IL',
  Indiana: 'IN',
  Iowa: 'IA',
  Kansas: 'KS',
  Kentucky: 'KY',
  Louisiana: 'LA',
  Maine: 'ME',
  Maryland: 'MD',
  Massachusetts: 'MA',
  Michigan: 'MI',
  Minnesota: 'MN',
  Mississippi: 'MS',
  Missouri: 'MO',
  Montana: 'MT',
  Nebraska: 'NE',
  Nevada: 'NV',
  'New Hampshire': 'NH',
  'New Jersey': 'NJ',
  'New Mexico': 'NM',
  'New York': 'NY',
  'North Carolina': 'NC',
  'North Dakota': 'ND',
  Ohio: 'OH',
  Oklahoma: 'OK',
  Oregon: 'OR',
  Pennsylvania: 'PA',
  'Puerto Rico': 'PR',
  'Rhode Island': 'RI',
  'South Carolina': 'SC',
  'South Dakota': 'SD',
  Tennessee: 'TN',
  Texas: 'TX',
  Utah: 'UT',
  Vermont: 'VT',
  Virginia: 'VA',
  Washington: 'WA',
  'West Virginia': 'WV',
  Wisconsin: 'WI',
  Wyoming: 'WY',
};

const codesByName = new Map(Object.entries(CODES));
const codesByPlainName = new Map(Object.entries(CODES).map(([name, code]) => [name.toLowerCase(), code]));
const codes = new Set(codesByName.values());

/** "CA" for "California"; any other text, Puerto Rico included, comes back unchanged. */
export function displayStateAbbrevation(state: string): string {
  return state === 'Puerto Rico' ? state : (codesByName.get(state) ?? state);
}

/** The state code in one part of an address, such as "TX 78701" or "Oregon". */
export function handleState(part: string): string | undefined {
  const state = part.replace(/ \d+/, '');
  if (state.length > 2) {
    const name = state
      .toLowerCase()
      .replace(/[^a-z\s]/g, '')
      .trim()
      .replace(/\s+/g, ' ');
    return codesByPlainName.get(name);
  }
  const code = state.toUpperCase().replace(/[^A-Z]/g, '');
  return codes.has(code) ? code : undefined;
}
