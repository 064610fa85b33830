import { EBoardPostTagType, EBoardPrivacy } from '@/foundation/enums';
import type { GroupInfo } from '@/groups/records';
import type { ChosenTagInfo } from './records';

type Board = Pick<GroupInfo, 'boardPrivacy'>;

/** Whether "Post" on a group's board opens the editor. The server asks its own `mayPost` before it stores anything. */
export const mayPostFromBoard = ({ boardPrivacy }: Board, isAdmin: boolean) =>
  isAdmin || boardPrivacy === EBoardPrivacy.Public;

/**
 * Whether a member may choose the group as the target of a new post. Unlike `mayPostFromBoard`, it allows a group that
 * has no privacy setting.
 */
export const mayChooseGroup = ({ boardPrivacy }: Board, isAdmin: boolean) =>
  isAdmin || boardPrivacy !== EBoardPrivacy.Private;

export const groupTag = ({ id, name }: { id: number; name: string }): ChosenTagInfo => ({
  type: EBoardPostTagType.Group,
  groupId: id,
  name,
});

export const eventTag = ({ id, title }: { id: number; title: string }): ChosenTagInfo => ({
  type: EBoardPostTagType.Event,
  eventId: id,
  name: title,
});

/** A group and an event may have the same id. */
export const tagKeyOf = ({ type, groupId, eventId }: ChosenTagInfo) => `${type}-${groupId ?? eventId}`;

export const hasTag = (tags: ChosenTagInfo[], tag: ChosenTagInfo) => tags.map(tagKeyOf).includes(tagKeyOf(tag));

export const withoutTag = (tags: ChosenTagInfo[], tag: ChosenTagInfo) =>
  tags.filter((other) => tagKeyOf(other) !== tagKeyOf(tag));

/** The selection after a press on the row of `tag`. */
export function toggleTag(tags: ChosenTagInfo[], tag: ChosenTagInfo, multiple: boolean): ChosenTagInfo[] {
  if (hasTag(tags, tag)) return withoutTag(tags, tag);
  return multiple ? [...tags, tag] : [tag];
}
