/*
 * Asks for the new group's privacy and details and passes them on to the topics step. Both answers
 * are kept through useDraftField, so they are still there when the user returns from the first
 * step. The header button stays disabled until both are complete.
 */
import { EAmenity, EBoardPrivacy, ESkillLevel } from '@/foundation/enums';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { GroupPrivacyField } from '@/groups/shared/GroupPrivacyField';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { Container, Seperator } from '@/ui/layout/grid';
import { PageSection } from '@/ui/layout/PageSection';
import { isComplete } from '../../components/group-details';
import { DetailFields } from '../../components/group-fields';
import { useDraftField } from './wizard-draft';

export default function DetailsStep({ navigation, route }: ScreenProps<'CreateGroupStep2'>) {
  const { groupData, draft } = route.params;
  const [groupPrivacy, setPrivacy] = useDraftField(draft, 'privacy');
  // Before the first choice there is no entry, so the empty object gives the fields something to
  // read and to spread. Each change is merged over the earlier ones, so choosing a sport keeps the
  // group type.
  const [details = {}, setDetails] = useDraftField(draft, 'details');
  const isFilled = groupPrivacy !== undefined && isComplete(details);

  const goToNextStep = () => {
    // The check narrows groupPrivacy, so the next step never receives an undefined one.
    if (!groupPrivacy || !isComplete(details)) return;
    // This step has no fields for skill level, amenities or board privacy, so the new group gets
    // fixed values. They stand after the spread and would win over entries of the same name in
    // details.
    const filters = { ...details, skillLevel: ESkillLevel.Competitive, amenities: [EAmenity.Balls] };
    navigate('CreateGroupStep3', {
      groupData: { ...groupData, filters, groupPrivacy, boardPrivacy: EBoardPrivacy.Public },
      draft,
    });
  };
  useHeaderButton(navigation, goToNextStep, { disabled: !isFilled });

  return (
    <Container>
      <PageSection caption="Is your group public to anyone? Private or closed?" heading="Group's Privacy">
        <GroupPrivacyField onChange={setPrivacy} value={groupPrivacy} />
      </PageSection>
      <Seperator />
      <PageSection
        caption="Which sports and group type is your group? This will help us promote your group to the right audience in your area."
        heading="Group's details"
      >
        <DetailFields details={details} onChange={(chosen) => setDetails({ ...details, ...chosen })} />
      </PageSection>
    </Container>
  );
}
