// @vitest-environment happy-dom
import { cleanup, render, screen } from '@testing-library/react';
import type { ReactElement } from 'react';
import { Text } from 'react-native';
import { afterEach, expect, test } from 'vitest';
import { catchReports } from '@/foundation/reporting/testing/provoked';
import { DragList } from './DragList';
import { FlatList } from './FlatList';
import { InvertedList } from './InvertedList';
import { SectionList } from './SectionList';

afterEach(cleanup);

interface Post {
  id: string;
  user: { name: string };
}

const keyOf = ({ id }: Post) => id;
const rowOf = ({ user }: Post) => <Text>{user.name}</Text>;
const byUser = (id: string, name?: string) => ({ id, user: name ? { name } : null }) as Post;

test.each<[string, (posts: Post[]) => ReactElement]>([
  ['FlatList', (data) => <FlatList data={data} keyExtractor={keyOf} renderItem={({ item }) => rowOf(item)} />],
  [
    'SectionList',
    (data) => <SectionList keyExtractor={keyOf} renderItem={({ item }) => rowOf(item)} sections={[{ data }]} />,
  ],
  ['InvertedList', (data) => <InvertedList data={data} keyExtractor={keyOf} renderItem={rowOf} />],
  [
    'DragList',
    (data) => <DragList items={data} keyOf={keyOf} nameOf={keyOf} onReorder={() => {}} renderItem={rowOf} />,
  ],
])('a %s leaves out a record that cannot be drawn, until it changes, and reports it once', (_, listOf) => {
  const { report } = catchReports();
  const names = () => screen.queryAllByText(/^(Ana|Ben|Cleo)$/).map((text) => text.textContent);
  const { rerender } = render(listOf([byUser('a', 'Ana'), byUser('b'), byUser('c', 'Cleo')]));
  expect(names().sort()).toEqual(['Ana', 'Cleo']);
  rerender(listOf([byUser('a', 'Ana'), byUser('b'), byUser('c', 'Cleo')]));
  expect(report).toHaveBeenCalledOnce();
  rerender(listOf([byUser('a', 'Ana'), byUser('b', 'Ben'), byUser('c', 'Cleo')]));
  expect(names().sort()).toEqual(['Ana', 'Ben', 'Cleo']);
});
