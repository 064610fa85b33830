import { analytics } from '@/platform/analytics';
import { logger } from './logger';

/** Logs an event without waiting for it; failures are ignored. */
export function analyticsEvent(name: string, params: Record<string, unknown>): void {
  analytics.logEvent(name, params).catch(logger);
}

/** Screen views are reported by the root navigator. */
export const analyticsScreen = (name: string): void => logger(name);

/** @unused */
export function setAnalyticsUserProperties(properties: Record<string, string | null>): void {
  analytics.setUserProperties(properties).catch(logger);
}

/** @unused */
export function setAnalyticsUser(id: string): void {
  analytics.setUserId(id).catch(logger);
}

/**
 * Whether the analytics service takes the name; one that it would refuse is reported as an event of its own.
 * @unused
 */
export function checkAnalyticsString(name: string, maxLength = 40): boolean {
  if (typeof name !== 'string') return false;
  const isLong = name.length > maxLength;
  if (!isLong && /^[a-zA-Z]\w+$/.test(name)) return true;
  analyticsEvent('errorInvalidAnalyticsEvent', { badKey: isLong ? name.slice(0, maxLength - 1) : name });
  return false;
}
