import { EUserLocation } from '@/foundation/enums';
import { handleAlert } from '@/foundation/reporting/alert';
import { noteFailure } from '@/foundation/reporting/faults';
import { quietly } from '@/foundation/storage/quietly';
import { getPosition } from '@/platform/location';
import { openSystemSettings } from '@/platform/system-settings';
import type { UserLocationInfo } from '@/user/records';
import { townAt } from '../town-at';

interface LookUp {
  /** The alert's message if the device's position is unavailable. */
  message: string;
  store: (location: UserLocationInfo) => void;
  /** Checked after each wait; returning false drops the result. */
  isWanted?: () => boolean;
}

/** Looks up the device's current town and stores it as the user's home. */
export async function lookUpCurrentLocation({ message, store, isWanted = () => true }: LookUp): Promise<void> {
  const position = await quietly(getPosition());
  if (!isWanted()) return;
  if (!position) {
    handleAlert('Location Permission', message, [
      { text: 'Cancel' },
      { text: 'Go to Settings', onPress: openSystemSettings },
    ]);
    return;
  }
  try {
    const town = await townAt(position);
    if (town && isWanted()) store({ ...town, locationType: EUserLocation.LivesIn });
  } catch (error) {
    // The user can still choose the place.
    noteFailure(error);
  }
}
