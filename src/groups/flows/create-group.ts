/*
 * Creates a group, opens its home and completes it in the background. `create` checks the draft
 * and has `send` write it, then gives the new id, or undefined once a failure has been reported.
 * With an id, `createAndOpen` reads the group, reloads the user's list and navigates.
 * `completeNewGroup` then runs on its own, asks for a chat channel if none is known, and offers to
 * share the group.
 */
import { call, put, select, spawn } from 'typed-redux-saga';
import { ChatApiService } from '@/chat/api-service';
import { EventService } from '@/events/service';
import { openGlobalBoardShare, openGlobalFailModal } from '@/foundation/common/actions';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { DONE, TOLD } from '@/foundation/flows/outcome';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { newRecord } from '@/foundation/http/new-record';
import { holdSession } from '@/foundation/http/session';
import { writeOnce } from '@/foundation/http/write-once';
import { navigationRef } from '@/foundation/navigation/router';
import type { Routes } from '@/foundation/navigation/routes';
import { navigate, popToTop } from '@/foundation/navigation/service';
import { getPhoto } from '@/foundation/photos/photo';
import { quietly } from '@/foundation/storage/quietly';
import { action } from '@/foundation/store/actions';
import { pause } from '@/foundation/time/pause';
import { isModalPresented } from '@/ui/modal/presented-modals';
import type { ProfileInfo } from '@/user/records';
import { profileOf } from '@/user/selectors';
import * as does from '../actions';
import type { GroupCreateInfo, GroupInfo } from '../records';
import { myGroupsOf } from '../selectors';
import { GroupService } from '../service';
import { reloadMyGroups } from './my-groups';

/**
 * Measured after trimming: twenty spaces count as 0 and are refused, while exactly 20 characters
 * pass.
 */
const SHORTEST_DESCRIPTION = 20;
/** Lets the user see the new group's home before the share prompt opens. */
const SHARE_PROMPT_DELAY_MS = 2000;

/** Creates a group and takes its founder to its home. */
export const createGroup = () =>
  oneAtATime(does.CREATE_GROUP_REQUEST, ({ group }) => whilePending(createAndOpen(group)));

function* createAndOpen(draft: GroupCreateInfo) {
  const id = yield* create(draft);
  // `create` has already shown the error, so there is nothing left to do here. The comparison is
  // with undefined, not a test for truth, so that no number is mistaken for a failure.
  if (id === undefined) return TOLD;
  // The group exists now. Later failures are not reported, or the user would try again and create it twice.
  const group = yield* call(() => quietly(GroupService.getGroupById(id)));
  yield* reloadMyGroups();
  // Goes first, so that the way back from the group's home doesn't lead through the screens where
  // it was created.
  yield* call(popToTop);
  yield* call(() => navigate('GroupHome', { groupId: id, isNew: true }));
  // The user can look around meanwhile.
  yield* spawn(completeNewGroup, id, group);
  return DONE;
}

function* create(group: GroupCreateInfo) {
  try {
    // Thrown inside the `try`, so a short description takes the same way to the user as a failed
    // request, but before anything is sent.
    if (group.description.trim().length < SHORTEST_DESCRIPTION) throw new Error('Description legnth fewer 20.');
    return yield* call(send, group, yield* select(profileOf), yield* select(myGroupsOf));
  } catch (error) {
    yield* checkTimeout(error);
    yield* put(action(does.CREATE_GROUP_FAILURE));
    yield* put(openGlobalFailModal(error, { error }));
    return undefined;
  }
}

async function send(group: GroupCreateInfo, founder: ProfileInfo | null, listed: GroupInfo[] | null) {
  // Taken before the wait for a photo and checked right after it, ahead of the write. `founder`
  // and `listed` were selected before that wait and belong to the session of that moment.
  const checkSession = holdSession();
  const photo = group.photo ?? (await quietly(randomSoccerPhoto()));
  checkSession();
  if (!founder) throw new Error('Nobody is signed in.');
  // The bare id is wrapped in an object, so that the answer of `send` and a group from `list` can
  // both be read by `id`.
  const { id } = await writeOnce({
    send: async () => ({ id: await GroupService.createGroup({ ...group, photo }) }),
    ...newRecord({
      list: () => GroupService.getMyGroups(founder.id),
      // The draft has no id to compare, so name and description must both match. A group of the
      // same name with another description is not taken for the new one.
      isIt: ({ name, description }) => name === group.name && description === group.description,
      listed,
    }),
    whether: 'the group was created',
    what: { founder: founder.id, group },
  });
  return id;
}

async function randomSoccerPhoto() {
  const themes = await EventService.getThemes();
  const photos = themes.find(({ theme }) => theme === 'Soccer')?.photos ?? [];
  // With 4 photos, a random 0.6 gives 2.4, rounded down to index 2. Without the theme or its
  // photos the list is empty, index 0 gives undefined, and the group is sent without a photo.
  return photos[Math.floor(Math.random() * photos.length)];
}

/**
 * Without `group`, because it could not be read, a channel is still requested, since none is known
 * to exist. The share prompt is then left out, as its text and photo come from the group.
 */
function* completeNewGroup(id: number, group?: GroupInfo) {
  if (!group?.channelId) yield* call(() => quietly(ChatApiService.createGroupChannel(id)));
  yield* call(pause, SHARE_PROMPT_DELAY_MS);
  // A user who has left the group's page would find the prompt on top of something else.
  if (group && isLookingAt(id)) yield* put(openGlobalBoardShare(invitationToShare(group)));
}

/**
 * Asked only after the pause, because the user may have moved on by then. Another group's home
 * doesn't count, nor does the right one beneath a modal; without a current route the answer is
 * false.
 */
function isLookingAt(groupId: number): boolean {
  const { name, params } = navigationRef.getCurrentRoute() ?? {};
  return name === 'GroupHome' && (params as Routes['GroupHome'])?.groupId === groupId && !isModalPresented();
}

const invitationToShare = (group: GroupInfo) => ({
  visible: true,
  text: "Congratulations on starting a group. Now it's time to let people in your community know about your group.",
  tagPhoto: getPhoto(group.photo),
  tagText: group.name,
  onPress: () => navigate('CreatePost', { group }),
});
