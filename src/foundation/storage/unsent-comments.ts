import { keyValueStore } from '@/platform/key-value-store';
import { getJson, setJson } from './json';
import { UNSENT_COMMENTS } from './keys';
import { orElse, quietly } from './quietly';

interface Stored<Comment> {
  userId: number;
  byPlace: Record<string, Comment[]>;
}

/** The comments that a user has typed and not sent yet, by the place where they were typed. */
export const setUnsentComments = <Comment>(unsent: Stored<Comment>) => quietly(setJson(UNSENT_COMMENTS, unsent));
export async function getUnsentComments<Comment>(userId: number): Promise<Stored<Comment>['byPlace']> {
  const stored = await orElse(getJson<Stored<Comment>>(UNSENT_COMMENTS), null);
  return stored?.userId === userId ? stored.byPlace : {};
}
export const removeUnsentComments = () => quietly(keyValueStore.remove(UNSENT_COMMENTS));
