// @vitest-environment happy-dom
import { cleanup, render, screen } from '@testing-library/react';
import type { ReactNode } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { columnCalculator, Row, Seperator } from './grid';
import { RowWrapper, ScreenWrapper } from './wrappers';

vi.mock('@/platform/window', () => ({ appWindow: { width: 375, height: 700 } }));
afterEach(cleanup);

test('columns fill the room between the side margins', () => {
  expect([3, 6].map(columnCalculator)).toEqual([169.5, 339]);
});

test.each<[string, ReactNode, Partial<CSSStyleDeclaration>]>([
  ['a row beside the edge', <Row isParentMax key="" testID="x" />, { paddingLeft: '18px' }],
  ['a row without margins', <Row isParentMax key="" maxOut testID="x" />, { paddingLeft: '0px' }],
  ['grid rows', <Row key="" rowMarginTop={2} testID="x" />, { marginTop: '16px' }],
  ['a page keeps its sides', <ScreenWrapper key="" paddingLeft={2} testID="x" />, { paddingLeft: '24px' }],
  ['a full page', <ScreenWrapper fullSize key="" paddingLeft={2} testID="x" />, { paddingLeft: '8px' }],
  ['units as text', <RowWrapper key="" marginTop="3" paddingTop={0} testID="x" />, { marginTop: '12px' }],
])('%s', (_, element, look) => {
  render(element);
  expect(getComputedStyle(screen.getByTestId('x'))).toMatchObject(look);
});

test('a separator is one grid row high unless told otherwise', () => {
  const { container } = render(
    <>
      <Seperator />
      <Seperator rowHeight={2} />
    </>,
  );
  expect([...container.children].map((each) => getComputedStyle(each).height)).toEqual(['8px', '16px']);
});
