import { call, put, select } from 'typed-redux-saga';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { DONE, failed, TOLD } from '@/foundation/flows/outcome';
import { oneAtATime, pageByPage } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { wasDeleted } from '@/foundation/http/failure';
import { newRecord } from '@/foundation/http/new-record';
import { type NextPage, readPage, readPages } from '@/foundation/http/paged-list';
import { required } from '@/foundation/http/required';
import { doOnce, writeOnce } from '@/foundation/http/write-once';
import { closeScreen, goBack, screenOnShow } from '@/foundation/navigation/service';
import { noteFailure } from '@/foundation/reporting/faults';
import { action } from '@/foundation/store/actions';
import type { RootState } from '@/foundation/store/state';
import * as does from '../actions';
import { noticeLostGroup } from '../membership';
import type { GroupEmailInfo, NewGroupEmailInfo } from '../records';
import { isGroupSelected, selectedGroupOf } from '../selectors';
import { GroupService } from '../service';
import { showRequestFailed } from './messages';

export const getEmails = () =>
  pageByPage(
    does.GET_EMAILS_REQUEST,
    ({ page }) => page === 1,
    function* ({ groupId, page, recordCount, pages = 1 }) {
      try {
        if (!groupId || !page) throw new Error('No page is named.');
        const read = (next?: NextPage) =>
          GroupService.getEmails(groupId, next?.page ?? 1, next?.recordCount ?? recordCount);
        const { items, metaData } = yield* call(() =>
          page === 1 ? readPages(pages, read, ({ id }) => id) : readPage(read, { page, recordCount }),
        );
        if (!(yield* select(isGroupSelected(groupId)))) throw new Error('Another group is open.');
        yield* put(action(does.GET_EMAILS_SUCCESS, { emails: items, metaData, page }));
        return DONE;
      } catch (error) {
        noteFailure(error);
        if (groupId) yield* noticeLostGroup(error, groupId);
        yield* put(action(does.GET_EMAILS_FAILURE));
        return failed(error);
      }
    },
  );

export const sendEmail = () =>
  oneAtATime(does.SEND_EMAIL_REQUEST, function* ({ payload }) {
    const group = yield* select(selectedGroupOf);
    return group && payload ? yield* whilePending(send(group.id, payload)) : failed();
  });

function* send(groupId: number, email: NewGroupEmailInfo) {
  try {
    const { emails, emailsMetaData } = yield* select(({ entities }: RootState) => entities.group);
    const mail = yield* call(sendOnce, groupId, email, emailsMetaData && emails);
    yield* put(action(does.SEND_EMAIL_SUCCESS, { mail }));
    const text = 'The email has been successfully sent';
    const form = yield* call(screenOnShow);
    yield* put(openGlobalConfirmModal({ headerText: 'Success', text, onBackdropPress: () => closeScreen(form) }));
    return DONE;
  } catch (error) {
    noteFailure(error);
    yield* put(action(does.SEND_EMAIL_FAILURE));
    yield* showRequestFailed('Failed', error);
    return TOLD;
  }
}

async function sendOnce(groupId: number, email: NewGroupEmailInfo, listed: GroupEmailInfo[] | null) {
  return writeOnce({
    send: async () => required(await GroupService.sendEmail(groupId, email)),
    ...newRecord({
      list: async () => (await GroupService.getEmails(groupId, 1)).items,
      isIt: ({ from, subject, body }) =>
        from.memberId === email.from.memberId && subject === email.subject && body === email.body,
      listed,
    }),
    whether: 'your email was sent',
    what: { groupId, email },
  });
}

export const deleteEmail = () =>
  oneAtATime(does.DELETE_EMAIL_REQUEST, function* ({ emailId }) {
    return emailId ? yield* whilePending(remove(emailId)) : failed();
  });

function* remove(emailId: number) {
  try {
    const group = yield* select(selectedGroupOf);
    if (!group) throw new Error('No group is open.');
    yield* call(doOnce, {
      send: async () => required(await GroupService.deleteEmails(group.id, { items: [{ id: emailId }] })),
      isDone: () => wasDeleted(GroupService.getEmailById(group.id, emailId)),
      whether: 'the email was deleted',
      what: emailId,
    });
    yield* put(action(does.DELETE_EMAIL_SUCCESS, { emailId }));
    yield* call(goBack);
    return DONE;
  } catch (error) {
    noteFailure(error);
    yield* put(action(does.DELETE_EMAIL_FAILURE));
    return failed(error);
  }
}
