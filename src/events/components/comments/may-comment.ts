import { EEventType } from '@/foundation/enums';
import type { EventInfo } from '../../records';

/** Whoever reads the comments may write one, but on a private event only the members of its group. */
export const mayComment = ({ eventType }: Pick<EventInfo, 'eventType'>, isMember: boolean): boolean =>
  eventType !== EEventType.PrivateEvent || isMember;
