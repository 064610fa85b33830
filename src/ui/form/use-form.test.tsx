// @vitest-environment happy-dom

import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore as createStore } from 'redux';
import { expect, test, vi } from 'vitest';
import { GLOBAL_MODAL_OPEN } from '@/foundation/common/actions';
import { NothingToTell } from '@/foundation/flows/outcome';
import { catchReports } from '@/foundation/reporting/testing/provoked';
import { useForm } from './use-form';

function open(send: (values: { name: string }) => Promise<string>) {
  const actions: string[] = [];
  const store = createStore((_state = null, { type }) => {
    actions.push(type);
    return null;
  });
  const onSent = vi.fn();
  const check = ({ name }: { name: string }) => ({ name: name ? undefined : 'Name is missing' });
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const { result, unmount } = renderHook(() => useForm({ start: { name: '' }, check, send, onSent }), { wrapper });
  return { form: () => result.current, onSent, actions, unmount };
}

test('keeps what was typed after a failure, says so, and can be sent again', async () => {
  const send = vi.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValueOnce('saved');
  const { form, onSent, actions } = open(send);
  act(() => form().text('name').onChangeText('Maya'));
  await act(() => form().submit());
  expect(form()).toMatchObject({ values: { name: 'Maya' }, isDirty: true, isSending: false });
  expect(actions).toContain(GLOBAL_MODAL_OPEN);
  expect(onSent).not.toHaveBeenCalled();

  await act(() => form().submit());
  expect(onSent).toHaveBeenCalledExactlyOnceWith('saved', { name: 'Maya' });
  expect(form().isDirty).toBe(false);
});

test('sends once, however often it is asked, and not before the fields are right', async () => {
  const send = vi.fn(async () => 'saved');
  const { form } = open(send);
  expect(form().errors).toEqual({});
  await act(() => form().submit());
  expect(form().errors.name).toBe('Name is missing');
  act(() => form().set('name', 'Maya'));
  await act(async () => {
    await Promise.all([form().submit(), form().submit()]);
  });
  expect(send).toHaveBeenCalledOnce();
});

test.each([
  ['a failed request', new Error('offline'), { isTold: true, reports: 0 }],
  ['what a flow has told', new NothingToTell(), { isTold: false, reports: 0 }],
  ['a bug in the code', new TypeError('no name'), { isTold: true, reports: 1 }],
])('shows and reports %s according to its kind', async (_, error, expected) => {
  const { report } = catchReports();
  const { form, onSent, actions } = open(() => {
    throw error;
  });
  act(() => form().set('name', 'Maya'));
  await act(() => form().submit());
  expect({ isTold: actions.includes(GLOBAL_MODAL_OPEN), reports: report.mock.calls.length }).toEqual(expected);
  expect(form().isSending).toBe(false);
  expect(onSent).not.toHaveBeenCalled();
});

test('sends what was set in the same press, and can begin anew', async () => {
  const send = vi.fn(async () => 'saved');
  const { form } = open(send);
  const { change, submit } = form();
  await act(() => {
    change({ name: 'Maya' });
    return submit();
  });
  expect(send).toHaveBeenCalledExactlyOnceWith({ name: 'Maya' }, { name: '' });
  act(() => form().reset({ name: 'Leo' }));
  expect(form()).toMatchObject({ values: { name: 'Leo' }, isDirty: false, isTouched: false });
});

test('a reset while a send is under way stands: it may have brought what was saved in another spelling', async () => {
  const { form } = open(async () => {
    form().reset({ name: 'Maya Torres' });
    return 'saved';
  });
  act(() => form().set('name', 'maya torres'));
  await act(() => form().submit());
  expect(form()).toMatchObject({ values: { name: 'Maya Torres' }, isDirty: false, isTouched: false });
});

test('an answer that comes after the screen has gone closes no other one', async () => {
  const { form, onSent, unmount } = open(async () => 'saved');
  act(() => form().set('name', 'Maya'));
  let sending: Promise<void> | undefined;
  act(() => {
    sending = form().submit();
  });
  unmount();
  await sending;
  expect(onSent).not.toHaveBeenCalled();
});
