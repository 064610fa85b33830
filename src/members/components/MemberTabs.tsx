/*
 * Draws a full-width switch between two tabs; the caller keeps the active one and changes it in
 * `onChange`.
 */
import { SwitchNav } from '@/ui/header/SwitchNav';

export type MemberTab = 'allMembers' | 'admins';

const TABS = [
  { label: 'All Members', value: 'allMembers' },
  { label: 'Admins', value: 'admins' },
] as const;

export const MemberTabs = (props: { active: MemberTab; onChange: (tab: MemberTab) => void }) => (
  <SwitchNav<MemberTab> {...props} fullWidth items={TABS} />
);
