/*
 * Shows the audience choices and amenities of an event, for creation as well as for editing. It
 * holds no state: each choice goes to the caller as a partial change, and the new values come back
 * as props. Sport and youth bands are chosen on pages of their own, which get callbacks through
 * the route and report through the same change function. With isNew set, the event type is asked
 * too, and the youth page starts empty.
 */
import { type EAmenity, EEventAgeGroup } from '@/foundation/enums';
import { getEventKind, getGenderCompositionHelper, getSkillLevelHelper } from '@/foundation/labels/option-labels';
import { getEventAgeHelper } from '@/foundation/labels/youth-years';
import { navigate } from '@/foundation/navigation/service';
import { eventAgeTypes, genderTypes, skillTypes } from '@/foundation/options/audience';
import { amenityTypes, eventKinds } from '@/foundation/options/events';
import type { OptionItem } from '@/foundation/options/option';
import { useThisYear } from '@/foundation/time/use-now';
import { CustomPicker } from '@/ui/inputs/CustomPicker';
import { Pill } from '@/ui/marks/Pill';
import { PillContainer } from '@/ui/marks/PillContainer';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import type { SportInfo } from '../../../records';
import { type AudienceForm, shortAgeText } from '../rules/audience';
import type { FieldsOf } from '../rules/event-form';
import { FormSection } from './FormSection';

interface ChoiceProps<Value extends string> {
  name: string;
  text: string;
  options: readonly OptionItem<Value>[];
  onChoose: (value: Value) => void;
}

/**
 * A picker with a fixed set of options. The row's title carries the star of a required field,
 * while the header of the opened picker shows the plain name.
 */
function Choice<Value extends string>({ name, text, options, onChoose }: ChoiceProps<Value>) {
  return (
    <CustomPicker header={name} title={`${name}*`} value={text} wraps>
      {options.map(({ label, value }) => (
        <PickerModalItem key={value} label={label} onPress={() => onChoose(value)} />
      ))}
    </CustomPicker>
  );
}

/** What the lists of public events are filtered by, and the amenities. */
export function AudienceFields({ values, change, isNew }: FieldsOf<AudienceForm> & { isNew: boolean }) {
  const { sport, publicEventType, ageGroup, youthGroups, genderGroup, skillLevel, amenities } = values;
  const thisYear = useThisYear();

  const chooseSport = () =>
    navigate('ChooseSport', {
      selectedTypes: [sport],
      // The page may report no sport at all; the one chosen before is then kept.
      onSave: (chosen?: SportInfo) => change({ sport: chosen ?? sport }),
    });

  // Every age but Youth is set at once. Youth needs its bands as well, so it is not set here: the
  // page that opens gets one callback for the bands and one for the age, and a user who has only
  // opened it has changed nothing yet.
  const chooseAge = (chosen: EEventAgeGroup) => {
    if (chosen !== EEventAgeGroup.Youth) return change({ ageGroup: chosen });
    // An edit hands over the stored bands so that they appear ticked. A new event passes none, and
    // the user has to tick them.
    navigate('YouthSelect', {
      youthGroups: isNew ? undefined : youthGroups,
      setYouthGroups: (ticked) => change({ youthGroups: ticked }),
      setAgeGroup: () => change({ ageGroup: chosen }),
    });
  };

  // Removes an amenity that is present and appends one that is not: with A and B selected,
  // flipping A leaves B, and flipping it again gives B, A. A new array is built each time, so the
  // old values stay unchanged for comparison.
  const flip = (amenity: EAmenity) =>
    change({
      amenities: amenities.includes(amenity) ? amenities.filter((other) => other !== amenity) : [...amenities, amenity],
    });

  // On creation this section opens the page; in the editor it follows the basic and fee fields,
  // hence isFirst. The event type can be chosen only on creation.
  return (
    <>
      <FormSection isFirst={isNew} title="Event Details">
        <CustomPicker iconType="right" onPress={chooseSport} title="Sport type*" type="static" value={sport?.name} />
        {isNew ? (
          <Choice
            name="Event Type"
            onChoose={(kind) => change({ publicEventType: kind })}
            options={eventKinds}
            text={publicEventType ? getEventKind(publicEventType).label : ''}
          />
        ) : null}
        <Choice
          name="Age"
          onChoose={chooseAge}
          options={eventAgeTypes}
          text={isNew ? getEventAgeHelper(ageGroup, youthGroups, thisYear) : shortAgeText(values)}
        />
        <Choice
          name="Gender"
          onChoose={(gender) => change({ genderGroup: gender })}
          options={genderTypes}
          text={getGenderCompositionHelper(genderGroup).label}
        />
        <Choice
          name="Skill Level"
          onChoose={(level) => change({ skillLevel: level })}
          options={skillTypes}
          text={getSkillLevelHelper(skillLevel).label}
        />
      </FormSection>
      <FormSection title="Amenities">
        <PillContainer style={{ paddingLeft: 0 }}>
          {amenityTypes.map(({ label, value }) => (
            <Pill key={value} onPress={() => flip(value)} selected={amenities.includes(value)} text={label} />
          ))}
        </PillContainer>
      </FormSection>
    </>
  );
}
