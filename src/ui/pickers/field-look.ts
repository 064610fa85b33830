import { ColorSet } from '@/foundation/colors';

/** Styles that native form fields do not inherit from the page. */
export const fieldLook = {
  fontFamily: '-apple-system, BlinkMacSystemFont, "Segoe UI", Roboto, Helvetica, Arial, sans-serif',
  fontSize: 18,
  color: ColorSet.gray2,
  background: ColorSet.white,
};
