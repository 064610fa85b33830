import { addRecord } from './last-records';

/** The browser version sends nothing; it keeps the latest entries here for inspection. */
export const recordedEvents: { name: string; params: Record<string, unknown> }[] = [];

const record = async (name: string, params: Record<string, unknown>) => addRecord(recordedEvents, { name, params });

export const analytics = {
  setCollection: (on: boolean): Promise<void> => record('set_collection', { on }),
  logEvent: record,
  logScreenView: (name: string): Promise<void> => record('screen_view', { screen_name: name, screen_class: name }),
  setUserId: (id: string): Promise<void> => record('set_user_id', { id }),
  setUserProperties: (properties: Record<string, string | null>): Promise<void> =>
    record('set_user_properties', properties),
};
