import type { ChatMemberInfo } from '../records';

/** @unused */
export const MESSAGE_ACTIONS = {
  edit: 'edit',
  delete: 'delete',
  reactions: 'reactions',
  reply: 'reply',
  copy: 'copy',
} as const;
export type MessageActionName = keyof typeof MESSAGE_ACTIONS;

/**
 * Who may edit and delete the messages of others, by their role at the chat service and their entry in the channel.
 * @unused
 */
export const moderates = (serviceRole: string, member?: Pick<ChatMemberInfo, 'role' | 'is_moderator'>) =>
  serviceRole === 'admin' || !!member?.is_moderator || member?.role === 'owner' || member?.role === 'admin';

/** @unused */
export const SHEET_TITLES = { delete: 'Delete Message', copy: 'Copy Message', reactions: 'Add Reaction' };
export type SheetEntry = keyof typeof SHEET_TITLES;

/** @unused What a long press on a message offers besides "Cancel". */
export function sheetEntries(
  allowed: MessageActionName[] | false,
  hasReactions: boolean,
  mayChange: boolean,
): SheetEntry[] {
  if (!allowed) return [];
  const entries: SheetEntry[] = [];
  if (mayChange && allowed.includes('edit') && allowed.includes('delete')) entries.push('delete');
  if (hasReactions && allowed.includes('reactions')) entries.push('copy', 'reactions');
  return entries;
}

/** @unused */
export const capitalize = (value: unknown) =>
  typeof value === 'string' ? value.charAt(0).toUpperCase() + value.slice(1) : '';
