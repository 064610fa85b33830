import { EEventType } from '@/foundation/enums';
import type { EventInfo } from '../../records';

/** Everybody who may read the comments may write one. On a private event, only the members of its group may. */
export const mayComment = ({ eventType }: Pick<EventInfo, 'eventType'>, isMember: boolean): boolean =>
  eventType !== EEventType.PrivateEvent || isMember;
