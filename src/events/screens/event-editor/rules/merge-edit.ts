import { mergeChanges } from '@/foundation/merge';
import type { AudienceForm } from './audience';
import type { EventForm } from './event-form';
import { type EventTimes, endOf, latestDeadline, timeText } from './times';

export type EditForm = EventForm & AudienceForm;

export const timeOf = ({ start, end, isEndShown }: EventTimes) => ({ start, end, isEndShown });
const isSameTime = (one: EventTimes, other: EventTimes) =>
  JSON.stringify(timeOf(one)) === JSON.stringify(timeOf(other));

/** Whether the user and somebody else have both changed the time, each in another way. */
export const isTimeContested = (found: EventTimes, edited: EventTimes, current: EventTimes) =>
  !isSameTime(found, edited) && !isSameTime(found, current) && !isSameTime(edited, current);

export const contestedTimeQuestion = (current: EventTimes) => ({
  headerText: 'The time has changed',
  text: `Meanwhile this event was set to ${timeText(current.start)} - ${timeText(endOf(current))}.`,
  buttonText: 'Save my time',
  cancel: true,
  cancelButtonText: 'Use the new time',
});

/**
 * The event as it stands now, with what the user changed. Start and end count as one field: mixed from two people, an event
 * could end before it starts. A deadline that the start has overtaken moves before it.
 */
export function mergeEdit(found: EditForm, edited: EditForm, current: EditForm): EditForm {
  const grouped = ({ start, end, isEndShown, ...others }: EditForm) => ({
    ...others,
    time: { start, end, isEndShown },
  });
  const { time, ...others } = mergeChanges({
    found: grouped(found),
    edited: grouped(edited),
    current: grouped(current),
  });
  const deadline = others.deadline > time.start ? latestDeadline(time.start) : others.deadline;
  return { ...others, ...time, deadline };
}
