import type { TopicInfo } from '../records';

export interface TopicChoice {
  /** The pills, in their order. */
  shown: TopicInfo[];
  /** Ids, in the order of choosing. A topic stays selected while it is folded away. */
  selection: number[];
}

/** Puts a topic's subtopics right behind it, if it is shown itself. */
function unfolded(all: TopicInfo[], shown: TopicInfo[], id: number): TopicInfo[] {
  const subtopics = all.filter(({ parentId }) => parentId === id);
  return shown.flatMap((topic) => (topic.id === id ? [topic, ...subtopics] : [topic]));
}

const folded = (shown: TopicInfo[], id: number) => shown.filter(({ parentId }) => parentId !== id);

const topLevelOf = (all: TopicInfo[]) => all.filter(({ parentId }) => !parentId);

/** The picker with these topics selected and unfolded. */
export function choiceOf(all: TopicInfo[], selected: TopicInfo[]): TopicChoice {
  const selection = selected.map(({ id }) => id);
  return { shown: selection.reduce((shown, id) => unfolded(all, shown, id), topLevelOf(all)), selection };
}

/** What a user's own picker begins with: the user's topics or, without any, soccer. */
export function firstChoice(all: TopicInfo[], stored: TopicInfo[]): TopicChoice {
  const soccer = topLevelOf(all).find(({ slug }) => slug === 'soccer');
  return choiceOf(all, stored.length === 0 && soccer ? [soccer] : stored);
}

export function afterPress(all: TopicInfo[], { shown, selection }: TopicChoice, { id }: TopicInfo): TopicChoice {
  return selection.includes(id)
    ? { shown: folded(shown, id), selection: selection.filter((other) => other !== id) }
    : { shown: unfolded(all, shown, id), selection: [...selection, id] };
}
