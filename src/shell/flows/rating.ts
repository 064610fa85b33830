import dayjs from 'dayjs';
import { call } from 'typed-redux-saga';
import { SHOW_APP_REVIEW } from '@/foundation/common/actions';
import { onlyTheFirst } from '@/foundation/flows/waiting';
import { noteFailure } from '@/foundation/reporting/faults';
import { getShowReviewDate, setShowReviewDate } from '@/foundation/storage/review-date';
import { pause } from '@/foundation/time/pause';
import { askForStoreReview } from '@/platform/store-review';
import { system } from '@/platform/system';

/** The rating prompt is shown again only after more than this many whole months. */
const MONTHS_BETWEEN_PROMPTS = 3;

export const askForRating = () =>
  onlyTheFirst(SHOW_APP_REVIEW, function* () {
    if (system !== 'ios') return;
    yield* call(pause, 1000);
    try {
      const last = yield* call(getShowReviewDate);
      if (last && dayjs().diff(last, 'month') <= MONTHS_BETWEEN_PROMPTS) return;
      if (yield* call(askForStoreReview)) yield* call(setShowReviewDate);
    } catch (error) {
      noteFailure(error);
    }
  });
