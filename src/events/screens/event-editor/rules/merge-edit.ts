import { mergeChanges } from '@/foundation/merge';
import type { AudienceForm } from './audience';
import type { EventForm } from './event-form';
import { latestDeadline } from './times';

export type EditForm = EventForm & AudienceForm;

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
