/**
 * Adds or removes ids in a record's likes; each puts a new array in the old one's place.
 */
interface Liked {
  likedBy: number[];
}

/** Liking twice counts once. */
export function like(liked: Liked, id: number): true {
  liked.likedBy = [...new Set([...liked.likedBy, id])];
  return true;
}

export function unlike(liked: Liked, ...ids: number[]): true {
  liked.likedBy = liked.likedBy.filter((id) => !ids.includes(id));
  return true;
}
