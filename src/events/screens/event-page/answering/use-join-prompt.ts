import { useRef } from 'react';
import { EMemberStatus } from '@/foundation/enums';
import { type JoinAnnouncement, useJoinGroup } from '@/groups/shared/use-join-group';
import { useAct } from '@/ui/form/use-act';
import { useLater } from '@/ui/page/use-later';
import { isFull } from '../event-state';
import type { EventPageData } from '../use-event-page';

const PROMPT_GONE_MS = 1000;

interface Steps {
  close: () => void;
  openConfirm: () => void;
  /** Answers "Going" to a full event. */
  goOnWaitlist: () => void;
}

/** Joining the event's group, by the bar's button or by the prompt that comes before "Going". */
export function useJoinPrompt(page: EventPageData, { close, openConfirm, goOnWaitlist }: Steps) {
  const { event, memberStatus, refreshAnswers, refreshComments } = page;
  const act = useAct();
  const later = useLater();
  const { join } = useJoinGroup();

  /** Resolves to whether the user has joined, or has at least asked to. */
  async function joinGroup(announce: JoinAnnouncement): Promise<boolean> {
    const status = await join(event.group, announce);
    if (!status) return false;
    // Reads the new member record to answer with. Should that fail, the flags below still let the user go on.
    await memberStatus.refresh();
    if (status === EMemberStatus.Enabled) {
      memberStatus.setIsMember(true);
      // Only members see who is coming, and in many groups what is said.
      void refreshAnswers();
      void refreshComments();
    }
    if (status === EMemberStatus.Requested) memberStatus.setIsCandidate(true);
    return true;
  }

  // Only the buttons of the join prompt lead on to the waitlist. Dismissing it puts nobody there.
  const isPromptAnswered = useRef(false);
  function leaveJoinPrompt() {
    isPromptAnswered.current = true;
    close();
  }
  function onPromptHide() {
    if (!isFull(event)) later(openConfirm, PROMPT_GONE_MS);
    else if (isPromptAnswered.current) goOnWaitlist();
    isPromptAnswered.current = false;
  }

  return {
    onJoinPress: () => void act(() => joinGroup('always')),
    onJoinAndNext: () =>
      void act(async () => {
        if (await joinGroup('never')) leaveJoinPrompt();
      }),
    onSkipPress: leaveJoinPrompt,
    onPromptHide,
  };
}
