import { expect, test } from 'vitest';
import { EBoardPrivacy } from '@/foundation/enums';
import { eventTag, groupTag, mayChooseGroup, mayPostFromBoard, toggleTag } from './posting';

test.each([
  [EBoardPrivacy.Public, false, true, true],
  [EBoardPrivacy.Private, false, false, false],
  [EBoardPrivacy.Private, true, true, true],
  [EBoardPrivacy.None, false, false, true],
  [EBoardPrivacy.None, true, true, true],
])(
  'a board that is %s, admin %s: "Post" opens the editor %s, the sheet allows it %s',
  (boardPrivacy, isAdmin, ...may) => {
    expect([mayPostFromBoard({ boardPrivacy }, isAdmin), mayChooseGroup({ boardPrivacy }, isAdmin)]).toEqual(may);
  },
);

const reds = groupTag({ id: 7, name: 'Reds' });
const final = eventTag({ id: 7, title: 'Final' });

test.each([
  ['replaces the one tag', [reds], false, [final]],
  ['is added to several, whatever id a group has', [reds], true, [reds, final]],
  ['is taken out again', [reds, { ...final, name: 'Renamed' }], true, [reds]],
  ['may leave none', [final], false, []],
])('a pressed tag %s', (_, tags, multiple, chosen) => {
  expect(toggleTag(tags, final, multiple)).toEqual(chosen);
});
