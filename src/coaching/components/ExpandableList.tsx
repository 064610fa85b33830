/*
 * Shows a required group of choices under a heading, cut to its first few until it is opened.
 * `OptionList` turns options into rows and works out whether the list must start open and whether
 * it is valid, then leaves the layout to `ExpandableList`. What is chosen lives with the caller,
 * who gets each pressed value through `onPress`; the list itself remembers only whether it is
 * open.
 */
import { Fragment, type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import type { OptionItem } from '@/foundation/options/option';
import CheckBox from '@/ui/marks/CheckBox';
import { RadioButton } from '@/ui/marks/RadioButton';
import { TextBody, TextCaption, TextHead } from '@/ui/text/texts';

interface ExpandableListProps<Item> {
  items: readonly Item[];
  renderItem: (item: Item, index: number) => ReactNode;
  /** The heading. */
  text: string;
  /** Whether the choice is complete. */
  valid: boolean;
  /**
   * Read on the first render alone; a later change neither opens nor closes the list.
   */
  initOpen?: boolean;
}

const SHOWN_WHILE_CLOSED = 5;

/** Choices of which at least one is required. A long list shows its first ones until the user asks for more. */
function ExpandableList<Item>({ items, renderItem, text, valid, initOpen = false }: ExpandableListProps<Item>) {
  const [isOpen, setOpen] = useState(initOpen);
  // Of 8 items a closed list shows the first 5, and a list of 3 is shown whole. Nothing sets
  // `isOpen` back to false, so an opened list stays open while it is mounted.
  const shown = isOpen ? items : items.slice(0, SHOWN_WHILE_CLOSED);
  return (
    <View aria-label={text} role="group">
      <View style={styles.heading}>
        <TextHead size={4}>{text}</TextHead>
        <View style={[styles.badge, { backgroundColor: ColorSet[valid ? 'secondary10' : 'errorSecond'] }]}>
          <TextCaption color={valid ? 'secondary9' : 'error'} size={1}>
            Required
          </TextCaption>
        </View>
      </View>
      {shown.map((item, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the choices never move
        <Fragment key={index}>{renderItem(item, index)}</Fragment>
      ))}
      {!isOpen && shown.length === SHOWN_WHILE_CLOSED ? <ViewMore of={text} onPress={() => setOpen(true)} /> : null}
    </View>
  );
}

/**
 * `of` goes into the accessibility label, so that several of these buttons on one screen can be
 * told apart.
 */
export function ViewMore({ of, onPress }: { of: string; onPress: () => void }) {
  return (
    <Pressable accessibilityLabel={`View more: ${of}`} accessibilityRole="button" onPress={onPress} style={styles.more}>
      <TextBody color="primary8">View more</TextBody>
    </Pressable>
  );
}

interface SelectItemWrapperProps {
  kind: 'checkbox' | 'radio';
  label: string;
  isChosen: boolean;
  onPress: () => void;
}

/**
 * The whole row takes the press; the mark inside gets no handler and only shows the state.
 */
function SelectItemWrapper({ kind, label, isChosen, onPress }: SelectItemWrapperProps) {
  return (
    <Pressable accessibilityRole={kind} aria-checked={isChosen} onPress={onPress} style={styles.item}>
      {kind === 'radio' ? <RadioButton checked={isChosen} /> : <CheckBox margin={false} value={isChosen} />}
      <TextBody>{label}</TextBody>
    </Pressable>
  );
}

interface OptionListProps<Value extends string> extends Pick<ExpandableListProps<Value>, 'text' | 'initOpen'> {
  options: readonly OptionItem<Value>[];
  chosen: Value[];
  onPress: (value: Value) => void;
  /**
   * Changes the mark and the accessibility role only. Keeping a single value in `chosen` for radio
   * marks is up to the caller.
   */
  kind?: SelectItemWrapperProps['kind'];
}

/** An `ExpandableList` of options to tick. It starts open if one of those that it would hide is chosen. */
export function OptionList<Value extends string>(props: OptionListProps<Value>) {
  const { options, chosen, onPress, kind = 'checkbox', initOpen, ...list } = props;
  // With 7 options and the sixth chosen, the slice holds the sixth and seventh, so the list starts
  // open and the user sees the choice. This is worked out on each render, but counts only on the
  // first, as `initOpen` does.
  const hidesChosen = options.slice(SHOWN_WHILE_CLOSED).some(({ value }) => chosen.includes(value));
  return (
    <ExpandableList
      {...list}
      initOpen={initOpen || hidesChosen}
      items={options}
      renderItem={({ label, value }) => (
        <SelectItemWrapper isChosen={chosen.includes(value)} kind={kind} label={label} onPress={() => onPress(value)} />
      )}
      valid={chosen.length > 0}
    />
  );
}

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', marginBottom: 8 },
  badge: { justifyContent: 'center', minHeight: 16, paddingHorizontal: 6, borderRadius: 2 },
  item: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48 },
  more: { alignSelf: 'flex-start', justifyContent: 'center', minHeight: 32 },
});
