export const recordedEvents: { name: string; params: Record<string, unknown> }[] = [];

function record(name: string, params: Record<string, unknown>): Promise<void> {
  recordedEvents.push({ name, params });
  if (recordedEvents.length > 100) recordedEvents.shift();
  return Promise.resolve();
}

export const analytics = {
  setCollection: (_on: boolean): Promise<void> => Promise.resolve(),
  logEvent: record,
  logScreenView: (name: string): Promise<void> => record('screen_view', { screen_name: name, screen_class: name }),
  setUserId: (_id: string): Promise<void> => Promise.resolve(),
  setUserProperties: (_properties: Record<string, string | null>): Promise<void> => Promise.resolve(),
};
