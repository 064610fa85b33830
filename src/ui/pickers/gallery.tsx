/*
 * Lists live samples of the pickers for the gallery. In most of them an `Opener` holds the
 * visibility and hands it to a render function, which passes it to the picker along with the way
 * to hide it. Samples whose choice should show after closing keep it in a small component of their
 * own; the others ignore what is pressed. Rows without `onPress` still hide their picker, because
 * `PickerRow` closes on any press.
 */
import { useState } from 'react';
import { Opener, openerSample } from '@/ui/gallery/Opener';
import type { Sample } from '@/ui/gallery/sample';
import { Icon } from '@/ui/icons/Icon';
import { BottomSheet } from './BottomSheet';
import { CreateItem } from './CreateItem';
import { CustomFilterSelector } from './CustomFilterSelector';
import { DatePickerModal } from './DatePickerModal';
import type { DatePickerModalProps } from './date-picking';
import { DEFAULT_FILTER } from './explore-filter';
import { MemberBottomSheet } from './MemberBottomSheet';
import { PickerModal } from './PickerModal';
import { PickerModalCheckboxItem } from './PickerModalCheckboxItem';
import { PickerModalItem } from './PickerModalItem';
import { ScrollPickerModal } from './ScrollPickerModal';
import { WheelItem } from './Wheel';

/**
 * The index serves as the id, so the ids are 0, 1 and 2. The first is a falsy value.
 */
const family = ['Ana Ruiz', 'Mia Ruiz', 'Tomas Ruiz'].map((fullName, id) => ({ id, fullName }));
/**
 * The strings '6' to '50': 45 entries, each its index plus 6. They are unique, so they also serve
 * as keys.
 */
const LIMITS = Array.from({ length: 45 }, (_, at) => String(at + 6));

/**
 * A component rather than an inline `draw`, since the chosen limit needs a hook. The start value
 * is the string '12', not a number, because it has to equal the value of one of the wheel's items.
 */
function WheelSample() {
  const [limit, setLimit] = useState('12');
  return (
    <Opener label={`Participants: ${limit}`}>
      {(visible, setVisible) => (
        <ScrollPickerModal
          isVisible={visible}
          onBackdropPress={() => setVisible(false)}
          onValueChange={setLimit}
          selectedValue={limit}
        >
          {LIMITS.map((each) => (
            <WheelItem key={each} label={each} value={each} />
          ))}
        </ScrollPickerModal>
      )}
    </Opener>
  );
}

/**
 * Feeds each chosen date back as `value`, and shows it on the opener so that a change can be seen
 * after the picker has gone. The bounds are optional; without them every time is allowed.
 */
function DateSample(props: Pick<DatePickerModalProps, 'mode' | 'minimumDate' | 'maximumDate'>) {
  // Months count from 0, so this is 1 January 2000, 18:00 in the device's time zone. It lies
  // within the bounds used below. State keeps the date of the first render; those built by later
  // renders are dropped.
  const [date, setDate] = useState(new Date(2000, 0, 1, 18));
  return (
    <Opener label={`${props.mode}: ${date.toLocaleString('en-US')}`}>
      {(visible, setVisible) => (
        <DatePickerModal
          {...props}
          isVisible={visible}
          onBackdropPress={() => setVisible(false)}
          onChange={(_event, chosen) => setDate(chosen)}
          value={date}
        />
      )}
    </Opener>
  );
}

/**
 * Each `draw` is a function, so the elements and the dates in them are made when a sample is
 * drawn, not when the module loads.
 */
export const samples: Sample[] = [
  {
    title: 'PickerModal',
    // Four variants: a bare menu, a list of 45 rows that has to scroll under its title, a centred
    // picker without Cancel whose long label has to wrap, and a mix of radio rows with a plain
    // one. The `checked` marks are fixed here, so choosing a row closes the picker but moves no
    // mark.
    draw: () => (
      <>
        <Opener label="Menu">
          {(visible, setVisible) => (
            <PickerModal setModalVisible={setVisible} visible={visible}>
              <PickerModalItem label="Edit post" />
              <PickerModalItem label="Delete post" />
            </PickerModal>
          )}
        </Opener>
        <Opener label="Long list with title">
          {(visible, setVisible) => (
            <PickerModal
              setModalVisible={setVisible}
              subtext="The groups at the top of your list show first on your home screen and in every chooser."
              title="Sort groups by"
              visible={visible}
            >
              {LIMITS.map((each) => (
                <PickerModalItem key={each} label={`Order ${each}`} />
              ))}
            </PickerModal>
          )}
        </Opener>
        <Opener label="In the middle, without Cancel">
          {(visible, setVisible) => (
            <PickerModal cancel={false} isCenter setModalVisible={setVisible} title="Pay with" visible={visible}>
              <PickerModalItem label="Visa ending in 4242, which is a rather long label that needs two lines" />
              <PickerModalItem label="Cash" rightIcon={<Icon name="check" />} />
            </PickerModal>
          )}
        </Opener>
        <Opener label="Choices">
          {(visible, setVisible) => (
            <PickerModal setModalVisible={setVisible} title="Sort by" visible={visible}>
              <PickerModalCheckboxItem checked label="Name" />
              <PickerModalCheckboxItem checked={false} label="Newest" />
              <PickerModalItem label="Own order" leftIcon={<Icon name="sort" />} />
            </PickerModal>
          )}
        </Opener>
      </>
    ),
  },
  {
    title: 'BottomSheet',
    // Shows that the sheet takes different kinds of rows: `CreateItem`s with a caption in the
    // first, a `PickerModalItem` in the large one.
    draw: () => (
      <>
        <Opener label="Create">
          {(visible, setVisible) => (
            <BottomSheet closeModal={() => setVisible(false)} visible={visible}>
              <CreateItem caption="Public, group and private" header="Event" icon="gr-Schedule" />
              <CreateItem caption="Your group or community board" header="Post" icon="gr-Board" />
              <CreateItem
                caption="Earn money by listing your training/coaching program"
                header="List Training/Coaching"
                icon="gr-Training"
              />
            </BottomSheet>
          )}
        </Opener>
        <Opener label="Large">
          {(visible, setVisible) => (
            <BottomSheet closeModal={() => setVisible(false)} large visible={visible}>
              <PickerModalItem label="Los Angeles" />
            </BottomSheet>
          )}
        </Opener>
      </>
    ),
  },
  openerSample('CustomFilterSelector', 'Filter', (visible, setVisible) => (
    <CustomFilterSelector
      applied={DEFAULT_FILTER}
      close={() => setVisible(false)}
      getFilter={() => undefined}
      isVisible={visible}
      types={['eventAge', 'coachAge', 'distance']}
    />
  )),
  openerSample('MemberBottomSheet', 'RSVP as', (visible, setVisible) => (
    <MemberBottomSheet
      items={family}
      onSelect={() => undefined}
      selectedItem={family[0]}
      setVisible={setVisible}
      visible={visible}
    />
  )),
  { title: 'ScrollPickerModal', draw: () => <WheelSample /> },
  {
    title: 'DatePickerModal',
    // Only the date sample is bounded, from 1 January 1900 to the moment of drawing. The maximum
    // is made anew with each call of `draw`.
    draw: () => (
      <>
        <DateSample maximumDate={new Date()} minimumDate={new Date(1900, 0, 1)} mode="date" />
        <DateSample mode="time" />
        <DateSample mode="datetime" />
      </>
    ),
  },
];
