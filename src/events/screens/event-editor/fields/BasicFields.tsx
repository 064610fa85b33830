/*
 * Renders the first section of the event form: title, host, start and end, place, place details
 * and description. The values come from the parent, and an input hands back just the field it
 * changed through `change`, so the section holds no state of its own. The event type and `isNew`
 * choose the labels and what the description demands. The host is picked on another screen, which
 * gets a `setHost` callback that writes into the same form.
 */
import { Pressable } from 'react-native';
import { EEventType } from '@/foundation/enums';
import { navigate } from '@/foundation/navigation/service';
import { Icon } from '@/ui/icons/Icon';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { CustomPicker } from '@/ui/inputs/CustomPicker';
import {
  type EventForm,
  isTooShort,
  LONGEST_DESCRIPTION,
  LONGEST_LOCATION_DETAILS,
  LONGEST_TITLE,
  SHORTEST_DESCRIPTION,
  type TimedFieldsOf,
} from '../rules/event-form';
import { FormSection } from './FormSection';
import { LocationField } from './LocationField';
import { ScheduleFields } from './ScheduleFields';

interface BasicFieldsProps extends TimedFieldsOf<EventForm> {
  eventType: EEventType;
  /**
   * Needed only by the `ChangeHost` screen, which gets it as a parameter.
   */
  groupId: number;
  isNew: boolean;
  /** Puts a picture button at the end of the title. */
  onAddPhoto?: () => void;
}

/** What, who, when and where. */
export function BasicFields({ values, change, now, eventType, groupId, isNew, onAddPhoto }: BasicFieldsProps) {
  const { title, host, location, locationDetails, description } = values;
  // A game words two rows differently, but still fills `title` and `host`: a new one asks for the
  // opponent's name, and the host row reads "Contact Manager*".
  const isGame = eventType === EEventType.Game;
  const newTitle = isGame ? 'Opponent Name*' : 'Title*';
  // Only a public event has a minimum length. Its text takes the error colour while it is too
  // short after trimming: 19 letters and a space count as 19, one below the minimum of 20. An
  // empty field gets no error colour, because `description &&` stops there.
  const descriptionProps =
    eventType === EEventType.PublicEvent
      ? {
          placeholder: 'Description*',
          measured: true,
          minLength: SHORTEST_DESCRIPTION,
          minTextColor: description && isTooShort(description) ? ('error' as const) : undefined,
        }
      : { placeholder: isNew ? 'Description (Optional)' : 'Description (optional)' };

  return (
    <FormSection isFirst>
      <CustomInput
        customIcon={
          onAddPhoto && (
            <Pressable accessibilityLabel="Add photo" accessibilityRole="button" hitSlop={12} onPress={onAddPhoto}>
              <Icon name="iconOutlinePicture" size={22} />
            </Pressable>
          )
        }
        dynamicHeader
        maxLength={LONGEST_TITLE}
        measured
        onChangeText={(text) => change({ title: text })}
        placeholder={isNew ? newTitle : 'Event Title*'}
        value={title}
      />
      <CustomPicker
        iconType="right"
        onPress={() => navigate('ChangeHost', { groupId, host, setHost: (chosen) => change({ host: chosen }) })}
        title={isGame ? 'Contact Manager*' : 'Host*'}
        type="static"
        value={[host?.firstName, host?.lastName].filter(Boolean).join(' ')}
      />
      <ScheduleFields {...{ values, change, now, isNew }} />
      <LocationField onChange={(place) => change({ location: place })} value={location} />
      <CustomInput
        maxLength={LONGEST_LOCATION_DETAILS}
        measured
        onChangeText={(text) => change({ locationDetails: text })}
        placeholder={isNew ? 'Location Details* (ex. Field #1)' : 'Location Details*'}
        title={locationDetails ? 'Location Details*' : ''}
        value={locationDetails}
      />
      <CustomInput
        {...descriptionProps}
        dynamicHeader
        maxLength={LONGEST_DESCRIPTION}
        multiline
        onChangeText={(text) => change({ description: text })}
        value={description}
      />
    </FormSection>
  );
}
