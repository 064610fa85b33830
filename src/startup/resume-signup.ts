import { navigate, reset, whenNavigable } from '@/foundation/navigation/service';
import { SignupStage } from '@/foundation/storage/signup-stage';
import { afterPause } from '@/foundation/time/pause';

const RESET_AFTER_MS = 1000;

const screens = {
  [SignupStage.Board]: 'SelectBoard',
  [SignupStage.Role]: 'SelectRole',
  [SignupStage.GroupSearch]: 'RecommendedGroups',
  [SignupStage.Topics]: 'UserTopics',
  [SignupStage.Sports]: 'UserSports',
} as const;

/** A stage whose screen a new user can go on with. */
export type ResumableStage = keyof typeof screens;
export const isResumable = (stage: string): stage is ResumableStage => Object.hasOwn(screens, stage);

/** Brings a user who left the sign-up half-way back to where it stopped. */
export function handleSignupStage(stage: ResumableStage) {
  afterPause(RESET_AFTER_MS, async () => {
    // A slow device may still be drawing its first screen.
    await whenNavigable();
    const screen = screens[stage];
    reset(0, [screen]);
    if (screen === 'UserTopics' || screen === 'UserSports') navigate(screen, { fromSignup: true });
  });
}
