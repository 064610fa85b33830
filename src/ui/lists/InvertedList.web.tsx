import {
  type CSSProperties,
  memo,
  startTransition,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { View } from 'react-native';
import { END_THRESHOLD, FOLLOWS_WITHIN, type InvertedListProps } from './inverted-list';
import { Row } from './Row';

const FIRST_ROWS = 20;
/** Few enough to be drawn between two frames. */
const MORE_ROWS = 3;
const BLOCK_ROWS = 24;
const LIKELY_ROW_HEIGHT = 64;

interface BlockProps<Item> extends Pick<InvertedListProps<Item>, 'keyExtractor' | 'renderItem'> {
  items: Item[];
}

/** The browser skips blocks that are far off screen, so a frame costs the same however long the list is. */
function BlockView<Item>({ items, keyExtractor, renderItem }: BlockProps<Item>) {
  const height = `auto ${items.length * LIKELY_ROW_HEIGHT}px`;
  return (
    <div style={{ contentVisibility: 'auto', containIntrinsicBlockSize: height }}>
      {items.map((item) => (
        <div key={keyExtractor(item)}>
          <Row draw={() => renderItem(item)} item={item} />
        </div>
      ))}
    </div>
  );
}

const Block = memo(
  BlockView,
  (before, now) =>
    before.renderItem === now.renderItem &&
    before.items.length === now.items.length &&
    before.items.every((item, index) => item === now.items[index]),
) as typeof BlockView;

/**
 * Blocks are numbered from a fixed row, so each row stays in its block when rows are added at either end. Oldest first.
 */
function blocksOf<Item>(newestFirst: Item[], origin: number): [number: number, items: Item[]][] {
  const blocks = new Map<number, Item[]>();
  for (const [index, item] of newestFirst.entries()) {
    const number = Math.floor((index - origin) / BLOCK_ROWS);
    blocks.set(number, [item, ...(blocks.get(number) ?? [])]);
  }
  return [...blocks].reverse();
}

/** The index of the first element that extends below the viewport coordinate `line`. */
function firstBelow(rows: HTMLCollection, line: number): number {
  let [low, high] = [0, rows.length - 1];
  while (low < high) {
    const middle = Math.floor((low + high) / 2);
    if ((rows[middle]?.getBoundingClientRect().bottom ?? 0) > line) high = middle;
    else low = middle + 1;
  }
  return low;
}

const heightBelow = (row: Element, rows: Element) =>
  rows.getBoundingClientRect().bottom - row.getBoundingClientRect().bottom;

/**
 * React Native's inverted list is flipped with a transform in browsers: keyboards and screen readers traverse it
 * backwards, and it jumps when a row is added. This one keeps the rows in natural order in a `column-reverse` scroller.
 * Adding older rows then moves nothing, and only height changes below the viewport need compensating.
 */
export function InvertedList<Item>(props: InvertedListProps<Item>) {
  const { ref, data, keyExtractor, renderItem, header, contentContainerStyle, accessibilityLabel } = props;
  const { onEndReached, onEndReachedThreshold = END_THRESHOLD, onScroll, onTopItem } = props;
  const scroller = useRef<HTMLElement>(null);
  const rows = useRef<HTMLDivElement>(null);
  const reading = useRef<{ row: Element; below: number }>(undefined);
  const endReportedFor = useRef<string>(undefined);

  const indexOf = (key?: string) => data.findIndex((item) => keyExtractor(item) === key);

  // Older rows are rendered as the user nears them, always a few past the one reached. A newly loaded page then
  // replaces the header at once, and the list never shrinks while it is being read.
  const [reachedKey, setReachedKey] = useState<string>();
  const count = Math.max(FIRST_ROWS, indexOf(reachedKey) + 1 + MORE_ROWS);
  const drawn = data.slice(0, count);
  const oldest = drawn.at(-1);

  const [originKey, setOriginKey] = useState<string>();
  const origin = indexOf(originKey);
  if (origin < 0 && oldest !== undefined) setOriginKey(keyExtractor(oldest));
  const blocks = blocksOf(drawn, origin);

  useImperativeHandle(
    ref,
    () => ({
      scrollToNewest() {
        reading.current = undefined;
        if (scroller.current) scroller.current.scrollTop = 0;
      },
    }),
    [],
  );

  function drawOlder() {
    if (oldest === undefined) return;
    const key = keyExtractor(oldest);
    startTransition(() => setReachedKey(key));
    if (count < data.length || endReportedFor.current === key) return;
    endReportedFor.current = key;
    onEndReached?.();
  }

  /** What is drawn at the viewport coordinate `line`. */
  function rowAt(list: Element, line: number): [row?: Element, item?: Item] {
    const blockIndex = firstBelow(list.children, line);
    const inBlock = list.children[blockIndex]?.children;
    const index = inBlock ? firstBelow(inBlock, line) : 0;
    return [inBlock?.[index], blocks[blockIndex]?.[1][index]];
  }

  function settle() {
    const [box, list] = [scroller.current, rows.current];
    // A screen that is covered by another one has no size.
    if (!box?.clientHeight || !list) return;
    if (reading.current?.row.isConnected) {
      const grown = heightBelow(reading.current.row, list) - reading.current.below;
      if (Math.abs(grown) >= 1) box.scrollTop -= grown;
    }
    const fromNewest = -box.scrollTop;
    const { top, bottom } = box.getBoundingClientRect();
    const [row, item] = rowAt(list, top);
    reading.current = row && fromNewest > FOLLOWS_WITHIN ? { row, below: heightBelow(row, list) } : undefined;
    if (item !== undefined) onTopItem?.(item);
    onScroll?.(fromNewest > FOLLOWS_WITHIN);
    const wanted = (onEndReachedThreshold + 1) * box.clientHeight;
    if (box.scrollHeight - fromNewest < wanted) drawOlder();
    else if (!reading.current && box.scrollHeight > 2 * wanted) {
      // Rows keep arriving while somebody follows the newest. Those far above are given up, and drawn again on the way there.
      const [, oldestWanted] = rowAt(list, bottom - wanted);
      if (oldestWanted !== undefined) setReachedKey(keyExtractor(oldestWanted));
    }
  }

  const onResize = useEffectEvent(settle);
  useEffect(() => {
    const sizes = new ResizeObserver(() => onResize());
    for (const { current } of [scroller, rows]) if (current) sizes.observe(current);
    return () => sizes.disconnect();
  }, []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: rows that are loaded but not drawn change no size
  useEffect(() => onResize(), [data.length]);

  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys scroll it
    <section aria-label={accessibilityLabel} onScroll={settle} ref={scroller} style={SCROLLER} tabIndex={0}>
      <View style={contentContainerStyle}>
        {count >= data.length ? header : null}
        <div ref={rows}>
          {blocks.map(([number, items]) => (
            <Block {...{ items, keyExtractor, renderItem }} key={number} />
          ))}
        </div>
      </View>
    </section>
  );
}

const SCROLLER: CSSProperties = {
  display: 'flex',
  flexDirection: 'column-reverse',
  flex: '1 1 0',
  minHeight: 0,
  overflow: 'hidden auto',
  overflowAnchor: 'none',
  overscrollBehavior: 'contain',
  outlineOffset: -2,
  willChange: 'scroll-position',
};
