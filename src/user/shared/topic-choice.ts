import type { TopicInfo } from '../records';

export interface TopicChoice {
  /** The pills, in their order. */
  shown: TopicInfo[];
  /** Ids, in the order of choosing. All of them are shown. */
  selection: number[];
}

const topLevelOf = (all: TopicInfo[]) => all.filter(({ parentId }) => !parentId);

const subtopicsOf = (all: TopicInfo[], { id }: TopicInfo) => all.filter(({ parentId }) => parentId === id);

/** The topic and all below it. */
const branchOf = (all: TopicInfo[], topic: TopicInfo): TopicInfo[] => [
  topic,
  ...subtopicsOf(all, topic).flatMap((subtopic) => branchOf(all, subtopic)),
];

/** The picker with these topics selected. A topic is unfolded while anything in its branch is selected. */
function choiceWith(all: TopicInfo[], selection: number[]): TopicChoice {
  const unfolded = (topic: TopicInfo): TopicInfo[] => {
    const isOpen = branchOf(all, topic).some(({ id }) => selection.includes(id));
    return isOpen ? [topic, ...subtopicsOf(all, topic).flatMap(unfolded)] : [topic];
  };
  return { shown: topLevelOf(all).flatMap(unfolded), selection };
}

export const choiceOf = (all: TopicInfo[], selected: TopicInfo[]): TopicChoice =>
  choiceWith(
    all,
    selected.map(({ id }) => id),
  );

/** What a user's own picker begins with: the user's topics or, without any, soccer. */
export function firstChoice(all: TopicInfo[], stored: TopicInfo[]): TopicChoice {
  const soccer = topLevelOf(all).find(({ slug }) => slug === 'soccer');
  return choiceOf(all, stored.length === 0 && soccer ? [soccer] : stored);
}

/** A topic that is unselected takes its subtopics with it: folded away, nobody could see that they are still selected. */
export function afterPress(all: TopicInfo[], { selection }: TopicChoice, topic: TopicInfo): TopicChoice {
  if (!selection.includes(topic.id)) return choiceWith(all, [...selection, topic.id]);
  const dropped = branchOf(all, topic).map(({ id }) => id);
  return choiceWith(
    all,
    selection.filter((id) => !dropped.includes(id)),
  );
}
