/*
 * Supplies what a message input suggests while somebody types a mention or a command. Each trigger
 * sign has a data provider that turns the typed query into at most ten items, a component that
 * draws an item, and an output that gives the text to insert. Mentions are matched by id or name,
 * and commands by name, with those that begin with the query first.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Avatar } from '../components/Avatar';
import { CommandsItem } from '../components/CommandsItem';
import type { ChatCommandInfo } from '../records';
import { css } from '../theme/css';
import { themed, useChatTheme } from '../theme/themed';

const MOST_SUGGESTIONS = 10;

interface Candidate {
  id: string;
  name?: string;
  icon?: string;
}
type Command = ChatCommandInfo & { id?: string };

function MentionsItemView({ item: { id, name, icon } }: { item: Candidate }) {
  const { mention } = useChatTheme().messageInput.suggestions;
  return (
    <View style={[styles.row, css(mention.container)]}>
      <Avatar image={icon} name={name || id} />
      <Text style={[styles.name, css(mention.name)]}>{name || id}</Text>
    </View>
  );
}
MentionsItemView.themePath = 'messageInput.suggestions.mention';
/** @unused */
export const MentionsItem = themed(MentionsItemView);

function commandsFor(commands: Command[], query: string) {
  // Names that begin with the query get a "0" in front, which sorts before letters. For "mu",
  // "mute" ranks as "0mute" and "unmute" as "unmute", so "mute" comes first.
  const rank = ({ name }: Command) => (name.toLowerCase().startsWith(query) ? '0' : '') + name.toLowerCase();
  // `filter` makes a new array, so the sort leaves the caller's list as it is. The cut comes last,
  // or a better match could be lost.
  return commands
    .filter(({ name }) => name.includes(query))
    .sort((a, b) => (rank(a) < rank(b) ? -1 : 1))
    .slice(0, MOST_SUGGESTIONS);
}

interface TriggerInputs {
  users: Candidate[];
  commands: Command[];
  onMentionSelectItem: (user: Candidate) => void;
}

/** @unused What an input suggests after "@" and after "/". */
export const ACITriggerSettings = ({ users, commands, onMentionSelectItem }: TriggerInputs) => ({
  '@': {
    title: 'Searching for people',
    component: MentionsItem,
    // Ignores case and keeps the order of `users`. A user without a name can still be found by id.
    dataProvider: (query: string) =>
      users
        .filter(({ id, name }) => [id, name].some((text) => text?.toLowerCase().includes(query.toLowerCase())))
        .slice(0, MOST_SUGGESTIONS),
    output: ({ id, name }: Candidate) => ({ key: id, text: `@${name || id}`, caretPosition: 'next' }),
    callback: onMentionSelectItem,
  },
  '/': {
    title: 'Commands',
    component: CommandsItem,
    // Only a text that begins with the slash gets commands, so "and/or" suggests none.
    dataProvider: (query: string, text: string) => (text.startsWith('/') ? commandsFor(commands, query) : []),
    output: ({ id, name }: Command) => ({ key: id, text: `/${name}`, caretPosition: 'next' }),
  },
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 10 },
  name: { fontWeight: 'bold' },
});
