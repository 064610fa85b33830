import type { StoredChannel } from '@server/chat/stored';

const LINES = [
  'Who is in on Sunday?',
  'Me!',
  'I can bring the nets, but somebody has to help me carry them from the car to the far end of field 4.',
  'The schedule is at https://example.com/schedule',
];

/**
 * Replaces a channel's history with `count` numbered messages. The members take turns, and some messages have a
 * reaction or a picture.
 */
export function fillHistory(channel: StoredChannel, count: number): void {
  const pictures = channel.messages.flatMap(({ attachments }) => attachments);
  channel.messages = Array.from({ length: count }, (_, index) => {
    const userId = channel.members[Math.floor(index / 2) % channel.members.length]?.userId ?? channel.createdBy;
    const created_at = new Date(Date.now() - (count - index) * 120_000).toISOString();
    return {
      ...{ id: `${channel.id}-${index + 1}`, type: 'regular', userId, created_at, flaggedBy: [] },
      text: `${index + 1}. ${LINES[index % LINES.length]}`,
      attachments: index % 20 === 10 ? pictures : [],
      reactions: index % 7 === 0 ? [{ type: 'like', userId, created_at }] : [],
    };
  });
}
