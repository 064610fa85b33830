/*
 * Writes a group's events as iCalendar text for its members. Cancelled events are left out, and
 * private ones appear only for those invited. Each remaining event becomes a block of lines inside
 * one calendar.
 */
import { groupMember } from '@server/core/guards';
import { notFound } from '@server/core/refusal';
import { get, type Route } from '@server/core/route';
import { now } from '@server/world/clock';
import type { StoredEvent } from '@server/world/events';
import { groupById } from '@server/world/groups';
import { visibleTo } from '../events/rights';

/**
 * Line breaks come second, since the backslash of their "\n" would otherwise be doubled. "Cup,
 * final" becomes "Cup\, final".
 */
const escaped = (text: string) => text.replaceAll(/[\\;,]/g, '\\$&').replaceAll(/\r?\n/g, '\\n');

/** "2026-12-26T02:30:00", which is UTC, as the calendar format writes it. */
const moment = (time: string) => `${time.replaceAll(/[-:]/g, '')}Z`;

/**
 * The UID rests on the event's id alone, so a calendar that reads the file again can update the
 * entry instead of adding a second.
 */
const entryOf = ({ id, title, schedule }: StoredEvent) => [
  'BEGIN:VEVENT',
  `UID:event-${id}@quorvel`,
  `DTSTAMP:${moment(now())}`,
  `DTSTART:${moment(schedule.onStart)}`,
  `DTEND:${moment(schedule.onEnd)}`,
  `SUMMARY:${escaped(title)}`,
  `LOCATION:${escaped(schedule.location.address)}`,
  'END:VEVENT',
];

/** A group's events as a file that calendars read. */
export const calendarRoutes: Route[] = [
  get('1.1', '/Calendar/#groupId/group', { who: groupMember }, ({ world, user, params }) => {
    const group = groupById(world, params.groupId);
    if (!group) throw notFound();
    const events = world.events
      .filter(({ groupId, isCanceled }) => groupId === group.id && !isCanceled)
      .filter(visibleTo(world, user));
    const lines = [
      'BEGIN:VCALENDAR',
      'VERSION:2.0',
      'PRODID:-//Quorvel//EN',
      `X-WR-CALNAME:${escaped(group.name)}`,
      ...events.flatMap(entryOf),
      'END:VCALENDAR',
    ];
    // The format ends every line with CRLF, the last one too, hence the extra one after the join.
    return new Response(`${lines.join('\r\n')}\r\n`, { headers: { 'Content-Type': 'text/calendar; charset=utf-8' } });
  }),
];
