/*
 * Remembers one event id as text, a newer one replacing it. Only a failed write reaches the
 * caller.
 */
import { noteFailure } from '@/foundation/reporting/faults';
import { keyValueStore } from '@/platform/key-value-store';
import { DELETED_EVENT_ID } from './keys';
import { orElse, quietly } from './quietly';

/** The event that the user has just deleted. */
export const setDeletedEventId = async (id: number) => {
  try {
    await keyValueStore.set(DELETED_EVENT_ID, String(id));
  } catch (error) {
    noteFailure(error);
    // Passed on, so that the caller learns that the id was not stored.
    throw error;
  }
};
/** @unused */
export const getDeletedEventId = async () => {
  const id = await orElse(keyValueStore.get(DELETED_EVENT_ID), null);
  // `Number(null)` would be 0, which looks like an id.
  return id === null ? null : Number(id);
};
/** @unused */
export const removeDeletedEventId = () => quietly(keyValueStore.remove(DELETED_EVENT_ID));
