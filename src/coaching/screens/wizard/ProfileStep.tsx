/*
 * Asks for the coach's years of experience, the clients' ages, the positions trained and the
 * specialties, each in a list of options. A press computes the new value of one field and passes
 * it to `change`, and the lists are drawn from the resulting form, so this step keeps no choice of
 * its own.
 */
import {
  clientAgeGroups,
  coachingExperienceTypes,
  coachingPositions,
  specialItems,
} from '@/foundation/options/coaching';
import { Container } from '@/ui/layout/grid';
import { PageSection } from '@/ui/layout/PageSection';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { OptionList } from '../../components/ExpandableList';
import { toggled } from '../../components/toggled';
import { toggledAge } from './steps';
import { type StepProps, useStep } from './use-step';

/** The second step: whom and what the coach trains. */
export default function ProfileStep(props: StepProps) {
  // "Next" stays disabled until an experience is chosen and the other lists have at least one
  // entry each.
  const { form, change } = useStep(2, props);
  // Experience is a single value, so it is wrapped in a list for display and replaced by a press,
  // where the other fields add or remove an entry. Client ages go through `toggledAge`, as "All
  // ages" is tied to the rest: pressing it on an empty list selects all groups.
  return (
    <Container>
      <PageSection heading="Tell us more about your coaching">
        <OptionList
          chosen={form.experience ? [form.experience] : []}
          kind="radio"
          onPress={(experience) => change({ experience })}
          options={coachingExperienceTypes}
          text="Years of Experience"
        />
      </PageSection>
      <SettingsSeperator />
      <PageSection>
        <OptionList
          chosen={form.clientAgeGroups}
          onPress={(age) => change({ clientAgeGroups: toggledAge(form.clientAgeGroups, age) })}
          options={clientAgeGroups}
          text="Client Age"
        />
      </PageSection>
      <SettingsSeperator />
      <PageSection>
        <OptionList
          chosen={form.coachingPositions}
          onPress={(position) => change({ coachingPositions: toggled(form.coachingPositions, position) })}
          options={coachingPositions}
          text="Coaching Positions"
        />
      </PageSection>
      <SettingsSeperator />
      <PageSection>
        <OptionList
          chosen={form.specialItems}
          onPress={(item) => change({ specialItems: toggled(form.specialItems, item) })}
          options={specialItems}
          text="Specialties"
        />
      </PageSection>
    </Container>
  );
}
