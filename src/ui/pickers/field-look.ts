import { ColorSet } from '@/foundation/colors';

/** What the browser's own fields don't take over from the page. */
export const fieldLook = {
  fontFamily: '-apple-system, BlinkMacSystemFont, "Segoe UI", Roboto, Helvetica, Arial, sans-serif',
  fontSize: 18,
  color: ColorSet.gray2,
  background: ColorSet.white,
};
