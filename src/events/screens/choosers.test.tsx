// @vitest-environment happy-dom

import { testServer } from '@server/testing/server';
import { act, fireEvent, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import {
  control,
  open,
  openAppAs,
  pass,
  press,
  resetTestData,
  sees,
  seesNo,
  standsOn,
  stopClock,
  type,
} from '@/shell/testing/open-app';
import type { SportInfo } from '../records';
import { EventService } from '../service';

let soccer: SportInfo;
let basketball: SportInfo;

const sportNamed = async (name: string) =>
  (await EventService.getSports(name)).items.find((sport) => sport.name === name) ?? expect.unreachable(name);

beforeEach(async () => {
  await resetTestData();
  await openAppAs('organiser');
  soccer = await sportNamed('Soccer');
  basketball = await sportNamed('Basketball');
});

test('a pause in typing sends one search, and the newest search wins', async () => {
  const getSports = vi.spyOn(EventService, 'getSports');
  await open('ChooseSport', { onSave: vi.fn() });
  const older = testServer.holdAnswer(/=ten\b/);
  stopClock();
  await type('Search', 'te');
  await pass(200);
  await type('Search', 'ten');
  await pass(300);
  await older.reached;
  await type('Search', 'soc');
  await pass(300);
  older.release();
  await sees('Soccer');
  await seesNo('Tennis');
  expect(getSports.mock.calls).toEqual(['', 'ten', 'soc'].map((name) => [name, undefined, undefined]));
});

test('a single choice hands back one sport, or nothing when nothing was chosen', async () => {
  const onSave = vi.fn();
  await open('ChooseSport', { selectedTypes: [undefined], onSave });
  await press('Done');
  expect(onSave).toHaveBeenLastCalledWith(undefined);
  await standsOn('HomeScreen');

  await open('ChooseSport', { selectedTypes: [null], onSave });
  await press('Soccer');
  await press('Soccer');
  await press('Done');
  expect(onSave).toHaveBeenLastCalledWith(soccer);
  await standsOn('HomeScreen');
});

test('several sports are handed back in the order of choosing', async () => {
  const onSave = vi.fn();
  await open('ChooseSport', { selectedTypes: [soccer], multiple: true, onSave });
  await press('Basketball');
  await press('Soccer');
  await press('Soccer');
  await press('Done');
  expect(onSave).toHaveBeenCalledExactlyOnceWith([basketball, soccer]);
});

test('a filter is emptied by the header and handed back by "Apply"', async () => {
  const onSave = vi.fn();
  await open('ChooseSport', { selectedTypes: [soccer], showApplyButton: true, onSave });
  await press('Reset');
  await standsOn('ChooseSport');
  await press('Apply');
  expect(onSave).toHaveBeenCalledExactlyOnceWith([]);
});

test('a theme shows six photos, and more after a scroll to its end; the chosen one is handed back', async () => {
  const setPhoto = vi.fn();
  const [soccerThemes] = await EventService.getThemes();
  await open('ChooseTheme', { setPhoto });
  expect(screen.getAllByRole('button', { name: /^Photo/ })).toHaveLength(6);
  fireEvent.scroll(screen.getByTestId('theme-photos'));
  await press('Photo 7');
  expect(setPhoto).toHaveBeenCalledExactlyOnceWith(soccerThemes?.photos[6]);
  await standsOn('HomeScreen');
});

test.each([
  ['Apply', (onSave: () => void) => open('ChooseSport', { showApplyButton: true, onSave })],
  ['Photo 1', (setPhoto: () => void) => open('ChooseTheme', { setPhoto })],
])('a double press on "%s" closes only the chooser', async (name, openChooser) => {
  const onChosen = vi.fn();
  await open('ChooseEventType', { groupId: 1 });
  await openChooser(onChosen);
  const button = control(name);
  act(() => {
    button.click();
    button.click();
  });
  await standsOn('ChooseEventType');
  expect(onChosen).toHaveBeenCalledOnce();
});
