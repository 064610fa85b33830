// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore as createStore } from 'redux';
import { expect, test, vi } from 'vitest';
import { GLOBAL_MODAL_OPEN } from '@/foundation/common/actions';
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
  const { result } = renderHook(() => useForm({ start: { name: '' }, check, send, onSent }), { wrapper });
  return { form: () => result.current, onSent, actions };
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
