// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { cacheAuthAsync } from '@/foundation/storage/tokens';
import type { ChooseSportParams } from '../../routes';
import ChooseSportScreen from './ChooseSportScreen';

const searches = () =>
  testServer.traffic.calls('/sports').map(({ path }) => new URL(path, 'http://server').searchParams);
const type = (text: string) => fireEvent.change(screen.getByLabelText('Search'), { target: { value: text } });
const row = (name: string) => screen.findByLabelText(name);

function open(params: ChooseSportParams) {
  const header = { save: () => {} };
  const navigation = { goBack: vi.fn(), setParams: (next: typeof header) => void Object.assign(header, next) };
  render(<ChooseSportScreen navigation={navigation} route={{ params }} />);
  return { press: () => act(() => header.save()), goBack: navigation.goBack };
}

beforeEach(async () => {
  await testServer.reset();
  await cacheAuthAsync(await testServer.signIn('organiser@quorvel.test'));
});
afterEach(cleanup);

test('a pause in typing sends one search, and only the newest search counts', async () => {
  open({ onSave: vi.fn() });
  await row('Soccer').catch(() => {});
  testServer.traffic.delay('name=ten', 400);
  type('te');
  type('ten');
  await waitFor(() => expect(searches()).toHaveLength(2));
  type('soc');
  await row('Soccer');
  await new Promise((resolve) => setTimeout(resolve, 500));
  expect(screen.queryByLabelText('Tennis')).toBeNull();
  expect(searches().map((query) => [query.get('name'), query.get('recordCount')])).toEqual([
    ['', null],
    ['ten', null],
    ['soc', null],
  ]);
});

test('a single choice without anything chosen hands back nothing; pressing twice keeps the choice', async () => {
  const onSave = vi.fn();
  const { press, goBack } = open({ selectedTypes: [undefined], onSave });
  press();
  expect(onSave).toHaveBeenLastCalledWith(undefined);
  type('soc');
  fireEvent.click(await row('Soccer'));
  fireEvent.click(await row('Soccer'));
  press();
  expect(onSave).toHaveBeenLastCalledWith(expect.objectContaining({ name: 'Soccer' }));
  expect(goBack).toHaveBeenCalledTimes(2);
});

test('a filter is emptied by the header and handed back by "Apply"', async () => {
  const onSave = vi.fn();
  const soccer = { id: 1, name: 'Soccer', slug: 'soccer' };
  const { press, goBack } = open({ selectedTypes: [soccer], showApplyButton: true, onSave });
  press();
  expect(goBack).not.toHaveBeenCalled();
  fireEvent.click(screen.getByText('Apply'));
  expect(onSave).toHaveBeenCalledExactlyOnceWith([]);
});
