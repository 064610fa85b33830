/*
 * Lists samples of the input components, each with a title and a `draw` function that shows a
 * component in several states side by side. Small wrappers hold the text of the samples that can
 * be typed in, since the inputs leave their text to the caller. Samples without such a wrapper
 * have a fixed value or, in one case, an input that keeps its own text.
 */
import { type ComponentProps, useState } from 'react';
import { View } from 'react-native';
import type { Sample } from '@/ui/gallery/sample';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { CommentInput } from './CommentInput';
import { CustomInput } from './CustomInput';
import { CustomPicker } from './CustomPicker';
import { FeeInput } from './FeeInput';
import { CustomInputTextInputWrapper, HeaderInput } from './HeaderInput';
import { PaymentPicker } from './PaymentPicker';
import { SearchBox } from './SearchBox';
import { UnitPicker } from './UnitPicker';
import { UnitPickerMasking } from './UnitPickerMasking';
import { useHandleInput } from './use-handle-input';

/**
 * It has 80 characters, so samples can be joined from it that are long enough to wrap several
 * times.
 */
const LONG = 'A very long text that cannot fit on one line of a small phone, whatever one does';

/**
 * `base` is spread last, so what the hook returns wins over a prop of the same name; `value` is
 * just what the hook is given to start with.
 */
function Typed({ value, ...rest }: ComponentProps<typeof CustomInput>) {
  const { base } = useHandleInput(value);
  return <CustomInput {...rest} {...base} />;
}

function Inset({ children }: ComponentProps<typeof View>) {
  return <View style={{ paddingHorizontal: 24, gap: 8 }}>{children}</View>;
}

/**
 * Serves directly as the `draw` of its sample. As it calls a hook, it has to be run while a
 * component renders.
 */
function Fees() {
  // Just the first field stores what is typed; the others show fixed amounts and states.
  const [fee, setFee] = useState('12.50');
  return (
    <Inset>
      <FeeInput caption="The minimum amount is $2." onChangeText={setFee} value={fee} />
      <FeeInput value="0.00" />
      <FeeInput title="Riverside Rovers of the Eastern District" unit=" " value="3" />
      <FeeInput disabled value="45.00" />
      <FeeInput onPress={() => {}} title="Training type" type="static" value="Group" />
      <FeeInput disabled title="Training type" type="static" value="Private" />
    </Inset>
  );
}

/**
 * `start` counts at the first render alone. Sending empties the field, as a screen would do after
 * posting the comment.
 */
function Comments({ start }: { start: string }) {
  const [value, setValue] = useState(start);
  return <CommentInput addComment={() => setValue('')} setValue={setValue} value={value} />;
}

function Search({ start = '', loading }: { start?: string; loading?: boolean }) {
  const { base } = useHandleInput(start);
  return <HeaderInput close={() => {}} loading={loading} placeholder="Search for groups" {...base} />;
}

export const samples: Sample[] = [
  {
    title: 'Text fields: empty, filled, long, error, read-only',
    draw: () => (
      <Inset>
        <Typed placeholder="First name" title="Name" />
        <Typed title="Name" value="Maya Lindqvist" />
        <Typed title="Name" value={LONG} />
        <Typed errorMessage="Name should only contain alphabets." title="Name" value="M@ya" />
        <Typed editable={false} onPress={() => {}} title="Location" value="Los Angeles, CA" />
        <Typed dynamicHeader placeholder="E-mail" type="email" value="" />
        <Typed dynamicHeader placeholder="E-mail" type="email" value="maya@quorvel.test" />
      </Inset>
    ),
  },
  {
    title: 'Passwords',
    draw: () => (
      <Inset>
        <Typed placeholder="Password" title="Password" type="password" />
        <Typed title="Password" type="password" value="secret-of-maya" />
      </Inset>
    ),
  },
  {
    title: 'Several lines, measured',
    // An empty field, one of 163 characters (twice 80, two full stops and a space), which is past
    // the minimum of 20, and one of 5 characters with an error.
    draw: () => (
      <Inset>
        <Typed maxLength={3000} measured minLength={20} multiline placeholder="Tell people more" title="Description" />
        <Typed maxLength={3000} measured minLength={20} multiline title="Description" value={`${LONG}. ${LONG}.`} />
        <Typed
          errorMessage="Too short"
          maxLength={3000}
          measured
          minLength={20}
          multiline
          title="Description"
          value="Short"
        />
      </Inset>
    ),
  },
  {
    title: 'Picked values',
    // The first `PaymentPicker` has no `onPress`, so it is drawn as a plain row and not as a
    // button. The second has neither value nor placeholder and therefore shows "-".
    draw: () => (
      <Inset>
        <CustomPicker header="Gender" title="Gender">
          <PickerModalItem label="Female" />
          <PickerModalItem label="Male" />
        </CustomPicker>
        <CustomPicker iconType="right" onPress={() => {}} title="Age*" type="static" value="Adult" />
        <CustomPicker header="Day" title="Schedule" type="inline" value={LONG} />
        <CustomPicker detail="Every member can see it" title="Privacy*" type="static" value="Public" />
        <CustomPicker errorMessage="Choose one" placeholder="Choose Privacy*" placeholderColor="gray6" type="static" />
        <PaymentPicker header="Bank/Debit Card" iconType="right" type="inline-static" value="Visa 4242" />
        <PaymentPicker detail="As on your ID" disableIcon header="Date of birth" type="inline-static" />
      </Inset>
    ),
  },
  { title: 'Amounts', draw: Fees },
  {
    title: 'Numbers with a unit',
    // The mask covers the 71 with its reading in feet and inches: 5 × 12 + 11 = 71.
    draw: () => (
      <Inset>
        <UnitPicker caption="Without shoes" onChangeUnit={() => {}} title="Weight" unit="kg" value={72} />
        <UnitPickerMasking maskingValue={'5\'11"'} onChangeUnit={() => {}} title="Height" unit="ft" value={71} />
      </Inset>
    ),
  },
  {
    title: 'Search',
    // No `Inset` here, because these rows are made for the full width and bring their own padding.
    // The third has text and is loading, so the spinner stands where the second has its clear
    // button.
    draw: () => (
      <>
        <Search />
        <Search start="soccer" />
        <Search loading start={LONG} />
        <SearchBox searchValue="" setSearchValue={() => {}} />
      </>
    ),
  },
  {
    title: 'Comments',
    // Empty, short, and 245 characters long, to show how the field deals with text of several
    // lines.
    draw: () => (
      <View style={{ gap: 16 }}>
        <Comments start="" />
        <Comments start="Count me in" />
        <Comments start={`${LONG}. ${LONG}. ${LONG}.`} />
      </View>
    ),
  },
  {
    title: 'An error takes the place of the length hint',
    // The same value twice, with 6 characters of the 20 needed: first with the hint, then with a
    // long error in its place. The counter stays in both.
    draw: () => (
      <Inset>
        <CustomInput maxLength={30} measured minLength={20} title="Name" value="O'Neil" />
        <CustomInput errorMessage={LONG} maxLength={30} measured minLength={20} title="Name" value="O'Neil" />
      </Inset>
    ),
  },
  {
    title: 'CustomInputTextInputWrapper',
    // With `defaultValue` the input keeps its own text, so this sample needs no state.
    draw: () => (
      <Inset>
        <CustomInputTextInputWrapper aria-label="Search" defaultValue="Soccer" />
      </Inset>
    ),
  },
];
