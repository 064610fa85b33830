/*
 * Draws the wheel as an HTML select that shows five rows, built from the props of its `WheelItem`
 * children.
 */
import { Children, isValidElement } from 'react';
import { SectionMargin } from '@/foundation/grid';
import { fieldLook } from './field-look';
import type { WheelProps, WheelValue } from './Wheel';

export type { WheelValue } from './Wheel';

interface WheelItemProps {
  label: string;
  value: WheelValue;
}

/**
 * Centres the chosen option: in a list 200 high, an option 40 high at offset 400 gives 400 - (200
 * - 40) / 2 = 320. React passes null on unmount, hence the check.
 */
const showChosen = (list: HTMLSelectElement | null) => {
  const chosen = list?.options[list.selectedIndex];
  if (chosen) list.scrollTop = chosen.offsetTop - (list.clientHeight - chosen.offsetHeight) / 2;
};

/** A list box: click, tap or arrow keys. */
export function Wheel<Value extends WheelValue>({ selectedValue, onValueChange, children }: WheelProps<Value>) {
  const items = Children.toArray(children).filter((child) => isValidElement<WheelItemProps & { value: Value }>(child));
  return (
    <select
      aria-label="Choose"
      data-testid="test-wheel"
      onChange={({ target }) => {
        // The DOM turns option values into strings, so the value is read from the item at the same
        // index, which keeps numbers as numbers.
        const item = items[target.selectedIndex];
        if (item) onValueChange(item.props.value);
      }}
      ref={showChosen}
      size={5}
      style={look}
      value={selectedValue}
    >
      {items.map(({ key, props }) => (
        <option key={key} style={{ padding: '8px 0', fontSize: 18, textAlign: 'center' }} value={props.value}>
          {props.label}
        </option>
      ))}
    </select>
  );
}

/**
 * Renders nothing itself; `Wheel` reads its props.
 */
export function WheelItem(_props: WheelItemProps) {
  return null;
}

const look = {
  // Makes the list the offset parent of its options, for `offsetTop`.
  position: 'relative',
  margin: `16px ${SectionMargin}px 0`,
  border: 'none',
  ...fieldLook,
} as const;
