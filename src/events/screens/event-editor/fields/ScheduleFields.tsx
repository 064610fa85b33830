/*
 * Edits the start and the end of an event, with a link that shows or hides the end. A new start
 * takes the end and the deadline along, so it must be worked out from the times that stood when
 * the picker opened. Those are kept in a ref, which `onOpen` fills and `changeStart` reads.
 */
import { useRef } from 'react';
import { View } from 'react-native';
import { IconLink } from '../../../components/IconLink';
import type { TimedFieldsOf } from '../rules/event-form';
import { defaultEnd, type EventTimes, hoursAfter, moveStart, pastStartMessage } from '../rules/times';
import { TimeField } from './TimeField';

export function ScheduleFields({ values, change, now, isNew }: TimedFieldsOf<EventTimes> & { isNew: boolean }) {
  const { start, end, isEndShown } = values;
  // A picker also reports the times that its wheel passes, which must leave no trace in the other fields.
  const found = useRef<EventTimes>(values);
  const changeStart = (time: Date) => {
    // Back at the first start, all three times return as they were. Otherwise the move is measured
    // from there: 18:00 to 19:30, turned past 16:00 to 21:00, ends at 22:30.
    const { start, end, deadline } = found.current;
    if (time.getTime() === start.getTime()) change({ start, end, deadline });
    else change(moveStart(found.current, time, isNew));
  };

  return (
    <View>
      <TimeField
        datePickerType={isNew ? 'start' : 'default'}
        earliest={now}
        errorMessage={isNew ? pastStartMessage(start, now) : undefined}
        onChange={changeStart}
        onOpen={() => {
          // Taken once per opening; later values already contain what the wheel has passed.
          found.current = values;
        }}
        title="Start*"
        value={start}
      />
      {isEndShown ? (
        <View style={{ marginTop: 8 }}>
          <TimeField
            datePickerType={isNew ? 'end' : 'default'}
            earliest={isNew ? start : hoursAfter(start, 1)}
            onChange={(time) => change({ end: time })}
            title="End*"
            value={end}
          />
        </View>
      ) : null}
      <View style={{ marginTop: -8, marginBottom: 8 }}>
        <IconLink
          kind={isEndShown ? 'remove' : 'add'}
          onPress={() => change({ isEndShown: !isEndShown, end: defaultEnd(start) })}
          text={isEndShown ? 'Remove End Date and Time' : 'Add End Date And Time'}
        />
      </View>
    </View>
  );
}
