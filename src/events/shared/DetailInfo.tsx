/*
 * Shows a header over pairs of caption and text, and `type` decides which pairs appear: a private
 * event has only the guest row, a post only age, gender and skill level, a public event all four.
 * The label helpers turn the enum values into words, and `DetailItem` lays out each pair.
 */
import { StyleSheet, View } from 'react-native';
import type { EEventAgeGroup, EGenderComposition, ESkillLevel, EYouthGroup } from '@/foundation/enums';
import { getGenderCompositionHelper, getSkillLevelHelper } from '@/foundation/labels/option-labels';
import { getEventAgeHelper } from '@/foundation/labels/youth-years';
import { useThisYear } from '@/foundation/time/use-now';
import { TextBody, TextCaption, TextHead } from '@/ui/text/texts';

export interface DetailInfoProps {
  type: 'publicEvent' | 'privateEvent' | 'post';
  ageGroup?: EEventAgeGroup;
  youthGroups?: EYouthGroup[];
  gender?: EGenderComposition;
  skillLevel?: ESkillLevel;
  /** The most that one person may bring. */
  guests?: number;
}

/** The section "Details": for whom an event or a post is, and how many guests are welcome. */
export function DetailInfo({ type, ageGroup, youthGroups, gender, skillLevel, guests = 0 }: DetailInfoProps) {
  // Read here and not beside the age row, because a hook must run on every render, also for a
  // private event, which has no such row.
  const thisYear = useThisYear();
  // A missing `guests` counts as 0 and reads "No guests"; 3 reads "Up to 3 guests".
  return (
    <View style={styles.section}>
      <TextHead accessibilityRole="header" size={3}>
        Details
      </TextHead>
      {type === 'privateEvent' ? null : (
        <>
          <DetailItem text={getEventAgeHelper(ageGroup, youthGroups ?? [], thisYear)} title="Age" />
          <DetailItem text={getGenderCompositionHelper(gender).label} title="Gender" />
          <DetailItem text={getSkillLevelHelper(skillLevel).label} title="Skill Level" />
        </>
      )}
      {type === 'post' ? null : <DetailItem text={guests ? `Up to ${guests} guests` : 'No guests'} title="Guest" />}
    </View>
  );
}

function DetailItem({ title, text }: { title: string; text: string }) {
  return (
    <View style={styles.item}>
      <TextCaption>{title}</TextCaption>
      <TextBody>{text}</TextBody>
    </View>
  );
}

const styles = StyleSheet.create({ section: { gap: 12 }, item: { gap: 4 } });
