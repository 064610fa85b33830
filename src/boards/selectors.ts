import type { RootState } from '@/foundation/store/state';
import type { BoardKey } from './actions';

/** The boards that the signed-in user belongs to. */
export const boardsOf = ({ entities }: RootState) => entities.board.boards;

/** One list of posts with its paging data; undefined until it has been read. */
export const postListOf =
  (key: BoardKey) =>
  ({ entities }: RootState) =>
    entities.board.allPosts[key];
