export interface TitledSection<Item> {
  title: string;
  data: Item[];
}

/** Sections and their items keep the order of the list. */
export function sectionsOf<Item>(items: Item[], titleOf: (item: Item) => string): TitledSection<Item>[] {
  const sections = new Map<string, TitledSection<Item>>();
  for (const item of items) {
    const title = titleOf(item);
    const section = sections.get(title) ?? { title, data: [] };
    section.data.push(item);
    sections.set(title, section);
  }
  return [...sections.values()];
}
