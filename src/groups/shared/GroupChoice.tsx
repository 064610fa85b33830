/*
 * Lets the user pick one of the groups passed in, and has the user's groups read again when the
 * page opens. The rows come from `groups` and not from the result of that reading, so the parent
 * has to pass a new list for them to change. How the reading goes matters only while the list is
 * empty: it decides between a loader, a failure notice with a retry, and the explanation with its
 * button in `NoGroups`.
 */
import { StyleSheet, View } from 'react-native';
import { useAsk } from '@/foundation/flows/ask';
import { SectionMargin } from '@/foundation/grid';
import { getPhoto } from '@/foundation/photos/photo';
import { useAppSelector } from '@/foundation/store/hooks';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { PageLoader } from '@/ui/loading/PageLoader';
import { FailedNotice } from '@/ui/page/Notice';
import { usePageData } from '@/ui/page/use-page-data';
import { EmptyListPicture } from '@/ui/pictures/empty-states';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { TextBody, TextHead } from '@/ui/text/texts';
import { profileOf } from '@/user/selectors';
import { dispatchGetMyGroups } from '../actions';
import type { GroupInfo } from '../records';
import { GroupItem } from './GroupItem';

interface NoGroupsProps {
  heading?: string;
  /** Explains why there is no group to choose. */
  text: string;
  buttonText: string;
  onPress: () => void;
}

interface GroupChoiceProps {
  /** Those of the user's groups that are on offer. */
  groups: GroupInfo[];
  /**
   * Gets the whole record and not just the id, so the caller needs no lookup.
   */
  onChoose: (group: GroupInfo) => void;
  /**
   * Required even when `groups` has rows, because the list may become empty while the page is
   * open.
   */
  empty: NoGroupsProps;
}

const NoGroups = ({ heading = 'You have no groups', text, buttonText, onPress }: NoGroupsProps) => (
  <View style={styles.empty}>
    <View accessibilityHint="no groups photo">
      <EmptyListPicture />
    </View>
    <TextHead accessibilityRole="header" size={4}>
      {heading}
    </TextHead>
    <TextBody color="gray4" size={1} textAlign="center">
      {text}
    </TextBody>
    <PrimaryButton onPress={onPress} size="large" style={styles.button} text={buttonText} />
  </View>
);

/** The page on which the user picks one of their groups for the next step. */
export function GroupChoice({ groups, onChoose, empty }: GroupChoiceProps) {
  const ask = useAsk();
  const userId = useAppSelector(profileOf)?.id;
  // The user may have been let into a group, or made an admin, since the list was read.
  const reading = usePageData(userId, (id) => ask(dispatchGetMyGroups(id, true)));
  // Groups that are already on offer stay visible during the reading, and also if it fails. An
  // empty list has to wait for the result, or a user who has just been made an admin would first
  // be told that there are no groups.
  if (groups.length === 0 && reading.phase === 'loading') return <PageLoader />;
  if (groups.length === 0 && reading.phase === 'failed') return <FailedNotice retry={reading.reload} />;
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {groups.length === 0 ? (
        <NoGroups {...empty} />
      ) : (
        <TextHead accessibilityRole="header" size={2} style={styles.heading}>
          Your Group List
        </TextHead>
      )}
      {groups.map((group) => (
        <GroupItem
          id={group.id}
          key={group.id}
          name={group.name}
          onPress={() => onChoose(group)}
          photo={getPhoto(group.photo)}
        />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { padding: SectionMargin },
  heading: { marginBottom: 14 },
  empty: { alignItems: 'center', gap: 16, paddingTop: 56 },
  button: { alignSelf: 'stretch', marginTop: 8 },
});
