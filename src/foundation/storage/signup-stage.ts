import { keyValueStore } from '@/platform/key-value-store';
import { SIGNUP_STAGE } from './keys';
import { quietly } from './quietly';

/** Where a new user left the steps after the sign-up. */
export const SignupStage = {
  Topics: 'topics',
  Sports: 'sports',
  Signup: 'signup',
  Board: 'board',
  Role: 'role',
  GroupSearch: 'groupSearch',
} as const;
export type SignupStage = (typeof SignupStage)[keyof typeof SignupStage];

/** Null forgets the stage. */
export const setCurrentSignupStage = (stage: SignupStage | null) =>
  quietly(stage === null ? keyValueStore.remove(SIGNUP_STAGE) : keyValueStore.set(SIGNUP_STAGE, stage));

/** The stored text as it is: another release of the app may have written it. */
export const getCurrentSignupStage = () => keyValueStore.get(SIGNUP_STAGE);
