import { useRef, useState } from 'react';
import { type ActSettings, useAct } from '@/ui/form/use-act';
import type { MemberInfo } from '../../records';

/** Remembers who was added during this visit, and who is being added. Nobody is sent twice. */
export function useAddMembers(send: (member: MemberInfo) => Promise<unknown>, settings?: ActSettings) {
  const act = useAct();
  const [states, setStates] = useState<Record<number, 'pending' | 'added' | undefined>>({});
  const sent = useRef(new Set<number>()).current;

  async function add(member: MemberInfo) {
    const { id } = member;
    if (sent.has(id)) return;
    sent.add(id);
    setStates((before) => ({ ...before, [id]: 'pending' }));
    const isAdded = await act(() => send(member), { ...settings, item: id });
    if (!isAdded) sent.delete(id);
    setStates((before) => ({ ...before, [id]: isAdded ? 'added' : undefined }));
  }

  /** The props of the member's `OfferedMemberItem`. */
  return (member: MemberInfo, belongsAlready: boolean) => ({
    member,
    isAdded: belongsAlready || states[member.id] === 'added',
    isPending: states[member.id] === 'pending',
    onAdd: () => void add(member),
  });
}
