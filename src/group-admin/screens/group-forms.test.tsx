// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { EASTSIDE_U10, KICKERS } from '@server/world/groups';
import { TOPICS } from '@server/world/topics';
import { fireEvent } from '@testing-library/react';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { ImageService } from '@/foundation/photos/image-service';
import { GroupService } from '@/groups/service';
import {
  back,
  control,
  field,
  isEnabled,
  open,
  openAppAs,
  press,
  pressTwice,
  resetTestData,
  sees,
  seesNo,
  standsOn,
  type,
} from '@/shell/testing/open-app';

vi.mock('@/platform/photo-library', async (original) => ({
  ...(await original<object>()),
  pickPhoto: async () => ({ path: 'blob:1', mime: 'image/png' }),
}));
vi.mock('@/platform/form-file', () => ({ formFile: async () => 'the picture' }));

const SAM = 8;

const stored = async (groupId: number) => (await testServer.world()).groups.find(({ id }) => id === groupId);

async function pressAll(...names: (string | RegExp)[]) {
  for (const name of names) await press(name);
}

/** Picks a cover, whose upload holds the header's button and offers no other picture, and then fails. */
async function failToUpload(button: string, opener = 'Change photo') {
  let fail = (_error: Error) => {};
  vi.spyOn(ImageService, 'uploadGroupImage').mockReturnValue(new Promise((_, reject) => (fail = reject)));
  await pressAll(opener, 'Choose from Library');
  await vi.waitFor(() => expect(isEnabled(button)).toBe(false));
  fireEvent.click(control(opener));
  await seesNo('Choose a theme');
  fail(new Error('500'));
  await sees('Error in uploading photo');
  await press('OK');
}

beforeEach(async () => {
  vi.restoreAllMocks();
  await resetTestData();
  await openAppAs('organiser');
});

describe('the wizard', () => {
  test('loses nothing by a step back or a failed call, and leaves nothing to the next group', async () => {
    await open('CreateGroupStep1');
    await pressAll('Next', /Choose Privacy/, /^Closed/, /Sports Type/, 'Soccer', 'Done', /Group Type/, 'Team', 'Done');
    await pressAll(/^Age/, 'Mixed');
    expect(isEnabled('Next')).toBe(false);
    await pressAll(/^Gender/, 'Co-ed', 'Next', 'Soccer', 'Futsal', 'Next');
    await sees('Choose at least 3 topics');
    await pressAll('OK', 'Tennis', 'Next');
    await type('Group Name*', 'Night Owls');
    await failToUpload('Next', 'Add a photo');
    await pressAll('Add a photo', 'Choose a theme', 'Photo 1');
    await failToUpload('Next');
    await press('Next');
    await type('Description*', 'We play when the others sleep.');

    for (let step = 5; step > 1; step--) await back();
    await pressAll('Next', 'Next', 'Next');
    await sees('Create Group (4 of 5)');
    expect(isEnabled('Change photo')).toBe(true);
    await press('Next');
    testServer.fail(/^POST .*\/clubs$/);
    await pressAll('Next', /^ok$/i, 'Next', 'Not Now');

    expect((await testServer.world()).groups.filter(({ name }) => name === 'Night Owls')).toMatchObject([
      {
        description: 'We play when the others sleep.',
        location: { address: 'Los Angeles, CA' },
        groupPrivacy: 'Closed',
        boardPrivacy: 'Public',
        filters: {
          sports: [{ name: 'Soccer' }],
          topics: [{ name: 'Soccer' }, { name: 'Futsal' }, { name: 'Tennis' }],
          groupType: 'Team',
          ageGroup: 'Mixed',
          genderGroup: 'Coed',
          skillLevel: 'Competitive',
          amenities: ['Balls'],
        },
      },
    ]);
    await open('CreateGroupStep1');
    await press('Next');
    await sees('Choose Privacy*');
  });

  test('as the editor of topics takes no more than 15, and drops subtopics with their topic', async () => {
    const initialTopics = TOPICS.slice(0, 15);
    const onSave = vi.fn();
    await open('CreateGroupStep3', { isEdit: true, initialTopics, onSave });
    await press('Tennis');
    await sees('You can select up to 15 topics.');
    await pressAll('Ok', 'Soccer');
    await seesNo('Futsal');
    await pressAll('Tennis', 'Save');
    const [soccer, ...others] = initialTopics;
    const kept = others.filter(({ parentId }) => parentId !== soccer?.id);
    expect(onSave).toHaveBeenCalledExactlyOnceWith([...kept.map(({ id }) => id), 600]);
  });
});

describe('the editor', () => {
  const edit = async (groupId: number) => open('EditGroupInfo', { info: await GroupService.getGroupById(groupId) });

  test('keeps representative, photo and typed text through failed calls', async () => {
    const { photo } = Object.assign((await stored(KICKERS)) ?? { photo: null }, { representativeId: SAM });
    testServer.fail('hasRole=true');
    await edit(KICKERS);
    await type('Group Name*', 'Sunday Kickers');
    await failToUpload('Save');
    testServer.fail(/^PUT .*\/clubs\//);
    await press('Save');
    await sees('Error in updating group');
    await press(/^ok$/i);
    expect(field('Group Name*').value).toBe('Sunday Kickers');

    await press('Save');
    await standsOn('SelectGroupList');
    expect(await stored(KICKERS)).toMatchObject({ name: 'Sunday Kickers', representativeId: SAM, photo });
  });

  test('saves only what was changed in it, and nothing while the rest is not known', async () => {
    await edit(KICKERS);
    await type('Description*', 'Every Sunday at nine, rain or shine.');
    // Another admin is faster.
    Object.assign((await stored(KICKERS)) ?? {}, {
      name: 'Sunday Kickers',
      groupPrivacy: 'Closed',
      representativeId: SAM,
    });
    testServer.fail(new RegExp(`^GET .*/groups/${KICKERS}$`));
    await press('Save');
    await sees(/request cannot be completed/);
    expect(testServer.calls(/^PUT .*\/clubs/)).toEqual([]);
    await press('Ok');
    await press('Save');
    await standsOn('SelectGroupList');
    expect(await stored(KICKERS)).toMatchObject({
      name: 'Sunday Kickers',
      description: 'Every Sunday at nine, rain or shine.',
      groupPrivacy: 'Closed',
      representativeId: SAM,
    });
  });

  test('saves the representative who is chosen among the admins', async () => {
    await edit(KICKERS);
    await press('Representative, Maya Torres');
    await type('Search', 'Nobody');
    await sees('No admins found');
    await type('Search', 'OKA');
    await seesNo('Maya Torres');
    expect(isEnabled('Done')).toBe(false);
    await pressAll('Sam Okafor', 'Done', 'Save');
    await standsOn('SelectGroupList');
    expect((await stored(KICKERS))?.representativeId).toBe(SAM);
  });

  test('a second press on "Done" does not close the editor along with the chooser', async () => {
    await edit(KICKERS);
    await pressAll(/^Group Type/, 'Fitness');
    pressTwice('Done');
    await standsOn('EditGroupInfo');
    await sees('Fitness');
  });

  test('deletes a subgroup after a question', async () => {
    await edit(EASTSIDE_U10);
    await pressAll('Delete this subgroup', 'Delete this group');
    await standsOn('SelectGroupList');
    expect(await stored(EASTSIDE_U10)).toBeUndefined();
  });
});
