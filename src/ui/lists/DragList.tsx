import type { ReactElement } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Draggable, { type DragListRenderItemInfo } from 'react-native-draglist';
import { Icon } from '@/ui/icons/Icon';
import { arrowKeys, liftPresses } from './drag-input';
import { Row } from './Row';

export interface DragRow {
  isLifted: boolean;
  /** For the row to draw at its end; null where the row can't be dragged. */
  handle: ReactElement | null;
}

export interface DragListProps<Item> {
  /** A new array cancels a drag in progress, so keep it in state. */
  items: Item[];
  keyOf: (item: Item) => string | number;
  /** Names a row's handle for screen readers. */
  nameOf: (item: Item) => string;
  /** False for rows that cannot be dragged themselves, such as section titles. */
  canDrag?: (item: Item) => boolean;
  renderItem: (item: Item, row: DragRow) => ReactElement;
  /** Gets all items in their new order. */
  onReorder: (items: Item[]) => void;
  style?: StyleProp<ViewStyle>;
}

/**
 * A list that the user puts in order. A finger lifts a row by a long press, since a short one scrolls; a mouse lifts it at
 * once. Arrow keys and screen readers move it by its handle.
 */
export function DragList<Item>({ items, keyOf, nameOf, canDrag, renderItem, onReorder, style }: DragListProps<Item>) {
  const move = (from: number, wanted: number) => {
    const to = Math.max(0, Math.min(wanted, items.length - 1));
    if (to === from) return;
    const ordered = [...items];
    ordered.splice(to, 0, ...ordered.splice(from, 1));
    onReorder(ordered);
  };

  const drawRow = ({ item, index, ...drag }: DragListRenderItemInfo<Item>) => {
    if (canDrag && !canDrag(item)) return renderItem(item, { isLifted: false, handle: null });
    const handle = (
      <Handle count={items.length} index={index} moveBy={(step) => move(index, index + step)} name={nameOf(item)} />
    );
    return (
      <Pressable {...liftPresses(drag)} accessible={false} delayLongPress={300} style={styles.row} tabIndex={-1}>
        {renderItem(item, { isLifted: drag.isActive, handle })}
      </Pressable>
    );
  };

  return (
    <Draggable
      containerStyle={[styles.fill, style]}
      data={items}
      keyExtractor={(item) => String(keyOf(item))}
      onReordered={move}
      renderItem={(row) => <Row draw={() => drawRow(row)} item={row.item} />}
      style={styles.fill}
    />
  );
}

interface HandleProps {
  name: string;
  index: number;
  count: number;
  moveBy: (step: number) => void;
}

const ACTIONS = [{ name: 'increment' }, { name: 'decrement' }];

function Handle({ name, index, count, moveBy }: HandleProps) {
  return (
    <View
      {...arrowKeys(moveBy)}
      accessibilityActions={ACTIONS}
      accessibilityRole="adjustable"
      accessible
      aria-label={`Move ${name}`}
      aria-valuemax={count}
      aria-valuemin={1}
      aria-valuenow={count - index}
      aria-valuetext={`${index + 1} of ${count}`}
      onAccessibilityAction={({ nativeEvent }) => moveBy(nativeEvent.actionName === 'increment' ? -1 : 1)}
    >
      <Icon name="drag" size={22} />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: { userSelect: 'none' },
});
