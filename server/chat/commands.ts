import { addressOf, drawnPhoto } from '@server/pictures/photo';
import type { ChatAttachmentInfo, ChatCommandInfo } from '@/chat/records';
import { EPhotoContainer } from '@/foundation/enums';

export const COMMANDS: ChatCommandInfo[] = [
  { name: 'giphy', args: '[text]', description: 'Find a picture for a word' },
];

const SCENES = ['field', 'grass', 'sand', 'wood', 'jerseys'] as const;
const PICTURES = 60;

/** The slash command that a message begins with, and the words after it. */
export function commandIn(text: string): { name: string; words: string } | undefined {
  const [, name, words = ''] = /^\/(\w+)\s*(.*)$/s.exec(text) ?? [];
  return name !== undefined && COMMANDS.some((command) => command.name === name) ? { name, words } : undefined;
}

/** Stands in for a GIF search: the same words give the same picture, and "Shuffle" gives the next one. */
export function findPicture(words: string, previous = ''): ChatAttachmentInfo {
  const start = [...words].reduce((sum, letter) => sum + letter.charCodeAt(0), 0);
  const addresses = Array.from({ length: PICTURES }, (_, index) => {
    const number = (start + index * 7) % PICTURES;
    return addressOf(drawnPhoto(EPhotoContainer.Post, SCENES[number % SCENES.length] ?? 'field', number + 1));
  });
  const picture = addresses[(addresses.indexOf(previous) + 1) % PICTURES];
  return {
    type: 'giphy',
    title: words,
    thumb_url: picture,
    image_url: picture,
    actions: [
      { name: 'image_action', text: 'Send', style: 'primary', value: 'send' },
      { name: 'image_action', text: 'Shuffle', style: 'default', value: 'shuffle' },
      { name: 'image_action', text: 'Cancel', style: 'default', value: 'cancel' },
    ],
  };
}
