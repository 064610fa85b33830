// @vitest-environment happy-dom
import { KICKERS } from '@server/world/groups';
import { act } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { allHeard } from '@/foundation/testing/under-way';
import { dispatchSelectGroup } from '@/groups/actions';
import { open, openAppAs, press, resetTestData, sees } from '@/shell/testing/open-app';

const drawn = vi.hoisted(() => vi.fn());

vi.mock(import('./GroupMemberItem'), async (load) => {
  const { GroupMemberItem } = await load();
  const Counted: typeof GroupMemberItem = (props) => {
    drawn();
    return <GroupMemberItem {...props} />;
  };
  return { GroupMemberItem: Counted };
});

beforeEach(resetTestData);

test('the menu of a row draws no row anew', async () => {
  const { store } = await openAppAs('organiser');
  act(() => void store.dispatch(dispatchSelectGroup(KICKERS)));
  await allHeard();
  await open('ManageGroupMembers');
  await sees('Leo Park');
  await allHeard();
  drawn.mockClear();
  await press('Options for Leo Park');
  await sees('Remove from this group');
  expect(drawn).not.toHaveBeenCalled();
});
