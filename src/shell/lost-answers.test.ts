import { testServer } from '@server/testing/server';
import { beforeEach, describe, expect, test } from 'vitest';
import { AuthService } from '@/auth/service';
import { mapCoachData } from '@/coaching/map-coach-data';
import { requestOfPackage } from '@/coaching/package-request';
import { CoachService } from '@/coaching/service';
import { EGender, ESubscriberType, ETopicType, EUserLocation } from '@/foundation/enums';
import { isGone } from '@/foundation/http/failure';
import { refusal, signInAs } from '@/foundation/http/testing/calls';
import { DEFAULT_PLACE_DATA } from '@/foundation/places/place';
import { updateOf } from '@/group-admin/components/group-update';
import { draftOf, withDraft } from '@/group-admin/screens/edit-group/group-draft';
import { GroupService } from '@/groups/service';
import { MemberService } from '@/members/service';
import { NotificationService } from '@/notifications/service';
import { SubscriptionService, UserService } from '@/user/service';

const MAYA = 1;
const [CLUB, EASTSIDE, U10, U12] = [52, 102, 103, 104];
const IN_CLUB = 5201;
const THEO = 5250;

async function saveProfile() {
  const { firstName, lastName, locations } = await UserService.getProfile();
  const rest = { gender: EGender.Female, photo: ' ', dateOfBirth: null };
  return UserService.putUsersProfile(MAYA, { firstName: `${firstName}a`, lastName, locations, ...rest });
}

async function saveGroup() {
  const group = await GroupService.getGroupById(EASTSIDE);
  const draft = { ...draftOf(group), name: 'Renamed ', location: DEFAULT_PLACE_DATA };
  return GroupService.updateGroup(CLUB, EASTSIDE, { ...updateOf(withDraft(group, draft)), representativeId: MAYA });
}

async function saveListing() {
  const listing = await CoachService.getCoachById(EASTSIDE, 604);
  return CoachService.updateCoach(EASTSIDE, 604, {
    ...mapCoachData(listing),
    title: 'Keepers',
    photo: null,
    isActive: true,
  });
}

async function savePackage() {
  const [offer] = await CoachService.getPackagesByCoachId(604);
  if (!offer) throw new Error('The listing has no package.');
  return CoachService.updatePackage(604, offer.id, { ...requestOfPackage(offer), description: '' });
}

async function saveContact() {
  const member = await MemberService.getMemberByMemberId(EASTSIDE, THEO);
  const contact = member?.memberUsers?.[0];
  if (!contact) throw new Error('The member has no contact.');
  const body = { ...contact, phone: '3235550111', adminId: IN_CLUB };
  return MemberService.updateMemberuserByAdmin(EASTSIDE, THEO, contact.id, body);
}

beforeEach(async () => {
  await testServer.reset();
  await signInAs('organiser');
});

describe.each([
  ['a profile', saveProfile],
  [
    'a home',
    () =>
      UserService.putUsersLocation(MAYA, {
        ...DEFAULT_PLACE_DATA,
        city: 'Pasadena',
        locationType: EUserLocation.LivesIn,
      }),
  ],
  ['sports', () => UserService.updateUserSports(MAYA, [4, 2])],
  ['topics', () => UserService.updateUserTopics(MAYA, [100])],
  [
    'preferences',
    () =>
      SubscriptionService.putSubscription({
        subscribers: [ESubscriberType.Player],
        topics: [ETopicType.Adult_TeamsAndClubs],
        state: true,
      }),
  ],
  ['a group', saveGroup],
  ['the order of subgroups', () => GroupService.sortSubGroups(CLUB, IN_CLUB, [U12, U10])],
  [
    'the groups of a member',
    () =>
      MemberService.updateSubgroupsOfMember({
        clubId: CLUB,
        memberId: THEO,
        adminId: IN_CLUB,
        groups: [EASTSIDE, U12],
      }),
  ],
  ['a contact', saveContact],
  ['a listing', saveListing],
  ['a package', savePackage],
  ['read notifications', () => NotificationService.markAsAllRead()],
  ['an address', () => AuthService.changeAsyncEmail('maya@quorvel.test')],
  ['a password', () => AuthService.changeAsyncPassword('quorvel1', 'changed12')],
])('a save of %s', (_what, save) => {
  test('is done if only its answer is lost', async () => {
    testServer.loseAnswer(/^(PUT|POST) (?!.*connect)/, 9);
    expect(await refusal(save())).toBe('done');
    expect(testServer.calls(/^(PUT|POST) (?!.*connect)/)).toHaveLength(1);
  });

  test('has failed if it did not arrive', async () => {
    testServer.cut(/^(PUT|POST) (?!.*connect)/, 9);
    await expect(save()).rejects.toThrow('Please try again later');
  });
});

test('who saves what was deleted meanwhile learns that it is gone', async () => {
  const { groups } = await testServer.world();
  const lost = testServer.hold(/^PUT /);
  testServer.cut(/^PUT /);
  const saving = saveGroup().catch((error) => error);
  await lost.reached;
  groups.splice(0);
  lost.release();
  expect(isGone(await saving)).toBe(true);
});
