import { ECourseType } from '@/foundation/enums';
import { centToDollar, dollarToCent } from '@/foundation/money';
import { adjustFeeInput } from '@/payments/shared/fee-editor';
import type { PackageInfo, PackageRequest } from '../../records';

/** The price is kept as the typed text, in dollars, so that partial input such as "12." survives. */
export type PackageForm = Omit<PackageRequest, 'price'> & { priceText: string };

export const NEW_PACKAGE: PackageRequest = {
  name: '',
  description: '',
  price: 0,
  sessions: 1,
  type: ECourseType.InPerson,
  athletes: 1,
  sessionLength: 60,
  isActive: true,
};

export const formOf = ({ price, ...rest }: PackageRequest): PackageForm => ({
  ...rest,
  // A new package's field starts empty: before a 0, the cursor would turn 25 into 250.
  priceText: price ? String(centToDollar(price)) : '',
});

export const requestOf = ({ priceText, ...rest }: PackageForm): PackageRequest => ({
  ...rest,
  price: dollarToCent(priceText),
});

/** What the price field shows after a keystroke. */
export const typedPrice = (typed: string, before: string) => (typed === '' ? '' : (adjustFeeInput(typed) ?? before));

export const isPackageComplete = ({ name, description, price, sessions, athletes, sessionLength }: PackageRequest) =>
  name !== '' && description !== '' && [price, sessions, athletes, sessionLength].every((number) => number > 0);

type Marked = Pick<PackageInfo, 'isActive'>;

/** Whether players would still find something to book without the package at `index`. */
export const hasOtherActive = (packages: Marked[], index: number) =>
  packages.some(({ isActive }, at) => isActive && at !== index);

export const isLastActive = (packages: Marked[], index: number) =>
  Boolean(packages[index]?.isActive) && !hasOtherActive(packages, index);

export const KEEP_ONE_ACTIVE = {
  headerText: 'Attention!',
  text: 'At least one package must be active in order to keep this listing.',
};

export const REMOVE_PACKAGE = {
  headerText: 'Remove',
  text: 'Are you sure you want to remove this package?',
  buttonText: 'Remove',
};
