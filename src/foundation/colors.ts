/** The one colour table of the app. Colour properties take a key of it, not a value. */
export const ColorSet = {
  gray1: '#222222',
  gray2: '#222222',
  gray3: '#3c3c3c',
  gray4: '#676767',
  gray5: '#929292',
  gray6: '#bebebe',
  gray7: '#e1e1e1',
  gray8: '#f1f1f1',
  gray9: '#f7f7f7',
  primary10: '#ffe7e8',
  primary9: '#fda5a8',
  primary8: '#fb0a12',
  primary7: '#ce090f',
  primary6: '#a0070c',
  secondary10: '#d6ffe9',
  secondary9: '#00c457',
  secondary8: '#00a148',
  secondary7: '#007d38',
  tertiary1: '#2578fc',
  facebook: '#3b5998',
  google: '#4285f4',
  stripe: '#6972ee',
  error: '#ffa100',
  errorSecond: '#fff0d6',
  white: '#fff',
  link: '#008cff',
} as const;

export type ColorKey = keyof typeof ColorSet;

/** The shadow under red and green buttons, and under gray and card-processor ones. */
export const ShadowColorSet = { primary: '#fdbcbe', gray: '#bebebe' } as const;

/** @unused */
export const boxShadow = {
  shadowColor: '#f1f1f1',
  shadowOffset: { width: 0, height: 4 },
  shadowOpacity: 1.32,
  shadowRadius: 8,
  elevation: 6,
} as const;
