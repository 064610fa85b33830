// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { SportInfo } from '../../records';
import type { ChooseSportParams } from '../../routes';
import { EventService } from '../../service';
import ChooseSportScreen from './ChooseSportScreen';

const SPORTS = ['Soccer', 'Softball', 'Tennis'].map((name, index): SportInfo => {
  return { id: index + 1, name, slug: name.toLowerCase() };
});
const [soccer, softball] = SPORTS as [SportInfo, SportInfo];

/** How long the back end takes for a search. */
const delays: Record<string, number> = {};
const getSports = vi.spyOn(EventService, 'getSports').mockImplementation(async (name = '') => {
  await new Promise((resolve) => setTimeout(resolve, delays[name] ?? 10));
  const items = SPORTS.filter(({ slug }) => slug.includes(name));
  const metaData = { pageNumber: 1, pageCount: 1, totalItemCount: items.length, hasNextPage: false, isLastPage: true };
  return { items, metaData };
});

const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
const type = (text: string) => fireEvent.change(screen.getByLabelText('Search'), { target: { value: text } });
const press = (name: string) => fireEvent.click(screen.getByLabelText(name));

async function open(params: ChooseSportParams) {
  const header = { save: () => {} };
  const navigation = { goBack: vi.fn(), setParams: (next: object) => void Object.assign(header, next) };
  render(<ChooseSportScreen navigation={navigation} route={{ params }} />);
  await pass(20);
  return { pressHeader: () => act(() => header.save()), goBack: navigation.goBack };
}

beforeEach(() => {
  vi.useFakeTimers();
  getSports.mockClear();
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

test('a pause in typing sends one search, and the newest search wins', async () => {
  delays.ten = 2000;
  await open({ onSave: vi.fn() });
  type('te');
  await pass(200);
  type('ten');
  await pass(300);
  type('soc');
  await pass(300);
  await pass(3000);
  expect(getSports.mock.calls).toEqual([
    ['', undefined, undefined],
    ['ten', undefined, undefined],
    ['soc', undefined, undefined],
  ]);
  expect(screen.getByLabelText('Soccer')).toBeTruthy();
  expect(screen.queryByLabelText('Tennis')).toBeNull();
});

test('a single choice hands back one sport, or nothing when nothing was chosen', async () => {
  const onSave = vi.fn();
  const { pressHeader, goBack } = await open({ selectedTypes: [undefined], onSave });
  pressHeader();
  expect(onSave).toHaveBeenLastCalledWith(undefined);
  press('Soccer');
  press('Soccer');
  pressHeader();
  expect(onSave).toHaveBeenLastCalledWith(soccer);
  expect(goBack).toHaveBeenCalledTimes(2);
});

test('several sports are handed back in the order of choosing', async () => {
  const onSave = vi.fn();
  const { pressHeader } = await open({ selectedTypes: [soccer], multiple: true, onSave });
  press('Softball');
  press('Soccer');
  press('Soccer');
  pressHeader();
  expect(onSave).toHaveBeenCalledExactlyOnceWith([softball, soccer]);
});

test('a filter is emptied by the header and handed back by "Apply"', async () => {
  const onSave = vi.fn();
  const { pressHeader, goBack } = await open({ selectedTypes: [soccer], showApplyButton: true, onSave });
  pressHeader();
  expect(goBack).not.toHaveBeenCalled();
  fireEvent.click(screen.getByText('Apply'));
  expect(onSave).toHaveBeenCalledExactlyOnceWith([]);
});
