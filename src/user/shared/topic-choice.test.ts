/*
 * Checks the topic picker's pure functions on a small tree three levels deep. Each result is
 * reduced to the shown slugs and the selected ids, both in order.
 */
import { expect, test } from 'vitest';
import type { TopicInfo } from '../records';
import { afterPress, firstChoice, type TopicChoice } from './topic-choice';

const topic = (id: number, slug: string, parentId?: number | null): TopicInfo => ({ id, name: slug, slug, parentId });
const soccer = topic(1, 'soccer');
const futsal = topic(2, 'futsal', 1);
const cups = topic(3, 'cups', 2);
const pickup = topic(4, 'pickup', 1);
/**
 * Top-level topics come with a `parentId` of 0, null or undefined, and all three have to be
 * accepted.
 */
const running = topic(5, 'running', 0);
const trails = topic(6, 'trails', 5);
const tennis = topic(7, 'tennis', null);
/**
 * Shuffled, with `trails` ahead of its parent, so the expected order must come from walking the
 * tree.
 */
const ALL = [trails, soccer, running, futsal, cups, tennis, pickup];

const told = ({ shown, selection }: TopicChoice) => [shown.map(({ slug }) => slug).join(' '), selection];

// In the last row only 6 is selected, yet `running` unfolds, because its branch contains 6.
test.each<[name: string, stored: TopicInfo[], shown: string, selection: number[]]>([
  ['nothing', [], 'soccer futsal pickup running tennis', [1]],
  ['another topic', [running], 'soccer running trails tennis', [5]],
  ['a topic and its subtopic', [soccer, futsal], 'soccer futsal cups pickup running tennis', [1, 2]],
  ['a subtopic before its topic', [futsal, soccer], 'soccer futsal cups pickup running tennis', [2, 1]],
  ['a subtopic alone', [trails], 'soccer running trails tennis', [6]],
])('the beginning with %s stored', (_, stored, shown, selection) => {
  expect(told(firstChoice(ALL, stored))).toEqual([shown, selection]);
});

test('soccer is suggested only from the top level', () => {
  expect(told(firstChoice([running, topic(9, 'soccer', 5)], []))).toEqual(['running', []]);
});

// In the second row the selection grows from [1] to [1, 2] and [1, 2, 3]; pressing `soccer` then
// drops its branch 1, 2, 3, 4 and leaves [].
test.each<[name: string, presses: TopicInfo[], shown: string, selection: number[]]>([
  ['unfolds a topic', [running], 'soccer futsal pickup running trails tennis', [1, 5]],
  ['off takes the subtopics with it', [futsal, cups, soccer], 'soccer running tennis', []],
  ['a subtopic off leaves its topic', [futsal, futsal], 'soccer futsal pickup running tennis', [1]],
  [
    'back and forth shows no topic twice',
    [futsal, soccer, soccer, futsal],
    'soccer futsal cups pickup running tennis',
    [1, 2],
  ],
])('pressing %s', (_, presses, shown, selection) => {
  // Each press works on the choice that the one before it returned.
  const choice = presses.reduce((before, pressed) => afterPress(ALL, before, pressed), firstChoice(ALL, []));
  expect(told(choice)).toEqual([shown, selection]);
});
