/*
 * Asks for the group's city and starts the wizard's shared draft, which travels through the route
 * params of the later steps.
 */
import { useState } from 'react';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { DEFAULT_PLACE_DATA } from '@/foundation/places/place';
import { convertAddress } from '@/foundation/text/addresses';
import { useDraft } from '@/ui/form/use-draft';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { PageSection } from '@/ui/layout/PageSection';
import { LocationField } from '../../components/group-fields';
import { hasEntries, type WizardDraft } from './wizard-draft';

export default function LocationStep({ navigation, route }: ScreenProps<'CreateGroupStep1' | 'CreateGroupStepOne'>) {
  // State keeps one object for as long as this screen is mounted. There is no setter because the
  // later steps write into this same object.
  const [draft] = useState<WizardDraft>({ firstStep: route.key });
  const [place, setPlace] = useState(DEFAULT_PLACE_DATA);
  const location = { ...place, address: convertAddress(place.address) };
  // The draft changes without rendering this screen, so the check is a function that looks at the
  // entries when it is called.
  useDraft(() => hasEntries(draft));
  useHeaderButton(navigation, () => navigate('CreateGroupStep2', { groupData: { location }, draft }));

  return (
    <PageSection caption="In which city is your group located?" heading="Group's Location">
      <LocationField onChange={setPlace} value={location} />
    </PageSection>
  );
}
