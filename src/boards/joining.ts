import { ERROR_NULL_RESPONSE } from '@/foundation/http/failure';
import { doOnce } from '@/foundation/http/write-once';
import { BoardService } from './service';

/** Joins a community. A join whose answer was lost counts too. */
export const joinBoardOnce = (userId: number, boardId: number) =>
  doOnce({
    send: async () => {
      if (!(await BoardService.joinBoard(userId, boardId))) throw new Error(ERROR_NULL_RESPONSE);
      return true;
    },
    isDone: async () => (await BoardService.getBoardsByUserId(userId)).some(({ id }) => id === boardId),
    whether: 'you have joined the community',
    what: { userId, boardId },
  });
