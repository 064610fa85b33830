import dayjs from 'dayjs';
import { useMemo, useSyncExternalStore } from 'react';
import { isInBackground, watchAppState } from '@/platform/foreground';

const MINUTE_MS = 60_000;

/** A text that follows the present, such as "5 minutes ago" or "TODAY 6 PM". The view that shows it calls `useNow` with it. */
export type TimeText = (now: Date) => string;

const itself = (now: Date) => now;

/**
 * The present minute, while the component is on the screen. Whatever is drawn takes the time from here and hands it on as an
 * argument: a function that asks the clock itself would be called once, and its result kept.
 *
 * With `read`, the component is drawn again only when its result changes: `useNow((now) => ageOf(post, now))`.
 */
export function useNow(): Date;
export function useNow<Value extends string | number | boolean | null | undefined>(read: (now: Date) => Value): Value;
export function useNow(read: (now: Date) => unknown = itself): unknown {
  return useSyncExternalStore(
    listen,
    useMemo(() => oncePerMinute(read), [read]),
  );
}

/** React looks several times for each drawing, and writing out a time in a zone is slow on phones. */
function oncePerMinute(read: (now: Date) => unknown): () => unknown {
  let seen: { now: Date; value: unknown } | undefined;
  return () => {
    const now = thisMinute();
    if (seen?.now !== now) seen = { now, value: read(now) };
    return seen.value;
  };
}

/** The day's beginning, for instance the last day that a picker offers. */
export const useToday = (): Date => new Date(useNow((now) => dayjs(now).startOf('day').valueOf()));

export const useThisYear = (): number => useNow((now) => now.getFullYear());

let minute = new Date(0);

/** The start of the minute, as the same object until the next one. */
function thisMinute(): Date {
  // biome-ignore lint/plugin: React asks again whenever it draws, and compares
  const start = Math.floor(Date.now() / MINUTE_MS) * MINUTE_MS;
  if (minute.getTime() !== start) minute = new Date(start);
  return minute;
}

const listeners = new Set<() => void>();
let stop = () => {};

function listen(listener: () => void) {
  if (listeners.size === 0) stop = followMinutes();
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
    if (listeners.size === 0) stop();
  };
}

/** Tells the listeners of each new minute, and when the user returns to the app. In the background no timer runs. */
function followMinutes(): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const wait = () => {
    clearTimeout(timer);
    const nextMinute = thisMinute().getTime() + MINUTE_MS;
    // biome-ignore lint/plugin: a timer, which nothing draws
    if (!isInBackground()) timer = setTimeout(tell, nextMinute - Date.now());
  };
  const tell = () => {
    wait();
    for (const listener of [...listeners]) listener();
  };
  wait();
  const stopWatching = watchAppState(tell);
  return () => {
    clearTimeout(timer);
    stopWatching();
  };
}
