import { EPlatformRevised } from '@/foundation/enums';
import { system } from '@/platform/system';

/** The running system as the back end names it. */
export function platform(): EPlatformRevised {
  if (system === 'ios') return EPlatformRevised.IOS;
  return system === 'android' ? EPlatformRevised.Android : EPlatformRevised.PC;
}
