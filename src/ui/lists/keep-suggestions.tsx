import { FailedNotice } from '@/ui/page/Notice';
import type { ListOnShow } from './use-paged-list';

/**
 * The props of a list that may hold suggestions in place of rows. Once they are on show (`areShown`), they stay while the list
 * is read again, and when that fails.
 */
export const keepSuggestions = <Item,>(list: ListOnShow<Item>, areShown: boolean) =>
  areShown
    ? {
        list: { ...list, phase: 'ready' as const, isWhole: true },
        header:
          list.phase === 'failed' ? (
            <FailedNotice isRow retry={list.refresh} text="The list could not be refreshed." />
          ) : undefined,
      }
    : { list };
