// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { BoardListItem } from './BoardListItem';

// `getByText` throws on two matches, and a row left from the case before would show 'California'
// again.
afterEach(cleanup);

test.each([
  ['Join', { joined: false }, ['join']],
  ['Visit', { joined: true }, ['visit']],
  ['Joined', { joined: true, hideVisit: true }, []],
])('a press on "%s" is not one on the row', (text, state, expected) => {
  const heard: string[] = [];
  render(
    <BoardListItem
      {...state}
      location="California"
      name="Pasadena"
      onJoinPress={() => heard.push('join')}
      onPress={() => heard.push('row')}
      onVisitPress={() => heard.push('visit')}
      photo=""
    />,
  );
  // A press that also reached the row would add a second 'row'. That holds for 'Joined' too, whose
  // button has no handler of its own.
  fireEvent.click(screen.getByText(text));
  fireEvent.click(screen.getByText('California'));
  expect(heard).toEqual([...expected, 'row']);
});
