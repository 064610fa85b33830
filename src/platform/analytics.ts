import {
  getAnalytics,
  logEvent,
  setAnalyticsCollectionEnabled,
  setUserId,
  setUserProperties,
} from '@react-native-firebase/analytics';

export const analytics = {
  setCollection: async (on: boolean): Promise<void> => setAnalyticsCollectionEnabled(getAnalytics(), on),
  logEvent: async (name: string, params: Record<string, unknown>): Promise<void> =>
    logEvent(getAnalytics(), name, params),
  logScreenView: async (name: string): Promise<void> =>
    logEvent(getAnalytics(), 'screen_view', { screen_name: name, screen_class: name }),
  setUserId: async (id: string): Promise<void> => setUserId(getAnalytics(), id),
  setUserProperties: async (properties: Record<string, string | null>): Promise<void> =>
    setUserProperties(getAnalytics(), properties),
};
