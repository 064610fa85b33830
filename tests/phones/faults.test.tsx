/*
 * Draws one wrong element at a time and expects `takeFaults` to name exactly one fault.
 */
import { expect, test } from '@jest/globals';
import { render, screen } from '@testing-library/react-native/pure';
import type { ReactElement } from 'react';
import { Text, View } from 'react-native';
import { takeFaults } from './faults';

/**
 * Taking a plain object lets through props that the types of View would refuse.
 */
const wrong = (props: object) => <View {...props} />;

test.each<[string, ReactElement]>([
  ['a text outside <Text>', wrong({ children: 'Lost' })],
  ['a number as a name', wrong({ accessibilityLabel: 3 })],
  ['a role that Android lacks', wrong({ accessibilityRole: 'tabbar' })],
  ['a place that is no number', wrong({ style: { transform: [{ translateX: Number.NaN }] } })],
  ['a live view that is never made', wrong({ 'aria-live': 'polite' })],
  ['a live text that Android overhears', <Text aria-live="polite" key="1" />],
  ["a browser's style", wrong({ style: { width: '10vw' } })],
])('%s is a fault', (_what, view) => {
  render(view);
  // Must come before unmounting, since it inspects what is drawn now.
  expect(takeFaults()).toHaveLength(1);
  screen.unmount();
});
