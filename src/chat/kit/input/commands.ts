import type { ChatCommandInfo } from '../../records';

const BEING_TYPED = /^\/(\w*)$/;

/** The commands that fit while the text is nothing but a slash and the beginning of a word. */
export function commandsFor(text: string, commands: ChatCommandInfo[]): ChatCommandInfo[] {
  const [, typed] = BEING_TYPED.exec(text) ?? [];
  return typed === undefined ? [] : commands.filter(({ name }) => name.startsWith(typed));
}

/** Puts this command at the start of the text, replacing any other command. */
export const withCommand = (text: string, { name }: ChatCommandInfo) => `/${name} ${text.replace(/^\/\w*\s*/, '')}`;

export const isCommand = (text: string, commands: ChatCommandInfo[]) =>
  commands.some(({ name }) => name === /^\/(\w+)/.exec(text)?.[1]);
