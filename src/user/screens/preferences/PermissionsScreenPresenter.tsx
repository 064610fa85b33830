/*
 * Draws the preferences page from its props alone and holds no state. It shows one of three
 * things: the failure layer, a loader, or the switches in three sections built from the row
 * tables. Each switch gets its position from `chosen` and reports a press through `onPress`, so it
 * moves only when the parent passes a new list.
 */
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { ESubscriberType, ETopicType } from '@/foundation/enums';
import { SectionMargin } from '@/foundation/grid';
import { PageLoader } from '@/ui/loading/PageLoader';
import { BoringSoccerPicture } from '@/ui/pictures/BoringSoccerPicture';
import { WhiteSwitchBox } from '@/ui/rows/WhiteSwitchBox';
import { TextHead } from '@/ui/text/texts';
import { GrayBox } from '../../components/GrayBox';
import { PreferencesColumn } from '../../components/PreferencesColumn';
import type { Preference } from './preferences';
import { RefreshLayer } from './RefreshLayer';

/**
 * The text is both the label on the screen and the name by which the tests press the switch.
 */
type Rows = [text: string, preference: Preference][];

/**
 * This is the order of display; the order in which audiences are sent is set separately in
 * `preferences.ts`.
 */
const AUDIENCES: Rows = [
  ['Player', ESubscriberType.Player],
  ['Manager / Coaching Staff', ESubscriberType.CoachingStaffAndClubManager],
  ['Parent / Guardian', ESubscriberType.ParentAndGuardian],
  ['League / Tournament Organizer', ESubscriberType.LeagueOrTournamentOrganizer],
];
const ADULT_TOPICS: Rows = [
  ['Pickup & Events', ETopicType.Adult_PickupsAndEvents],
  ['Tryouts, Clinics & Camps', ETopicType.Adult_TryoutsClinicksAndCamps],
  ['Teams & Clubs', ETopicType.Adult_TeamsAndClubs],
  ['Tournaments & Leagues', ETopicType.Adult_TournamentsAndLeagues],
  ['New Group Suggestion', ETopicType.Adult_NewGroupSuggestion],
];
const YOUTH_TOPICS: Rows = [
  ['Events incl. Tournaments', ETopicType.Youth_EventsIncludingLeaguesAndTournaments],
  ['Groups incl. Teams & Clubs', ETopicType.Youth_GroupsIncludingTeamsAndClubs],
];

interface Props {
  /** Undefined until they are read. */
  chosen?: Preference[];
  /**
   * True while a save runs, so that the choice cannot change under the request.
   */
  disabled: boolean;
  /**
   * `isOn` is the state the switch should take, not the one it had.
   */
  onPress: (preference: Preference, isOn: boolean) => void;
  /** False after a failed request: `RefreshLayer` then replaces the switches. */
  refreshData: boolean;
  /** Called by the button of `RefreshLayer`. */
  onRefreshData: () => void;
}

export function PermissionsScreenPresenter({ chosen, disabled, onPress, refreshData, onRefreshData }: Props) {
  // Has to come before the check of `chosen`: after a failed first load the list is still
  // undefined, and the loader would hide the button that tries again.
  if (!refreshData) {
    return (
      <RefreshLayer
        buttonSize="large"
        buttonText="Dismiss"
        imageSource={BoringSoccerPicture}
        onRefreshData={onRefreshData}
        subTitleText="Oops, Connection timed out."
        warningText="Page took too long to respond. Plese try again."
      />
    );
  }
  // An empty list passes this check, so a user who has chosen nothing sees all switches off rather
  // than the loader.
  if (!chosen) return <PageLoader />;

  // Each row but the last gets a border: of five topics, those at index 0 to 3. The preference is
  // the React key, so it may occur just once in a table.
  const section = (rows: Rows) =>
    rows.map(([text, preference], index) => (
      <WhiteSwitchBox
        disabled={disabled}
        isBorder={index < rows.length - 1}
        isOn={chosen.includes(preference)}
        key={preference}
        onPress={(isOn) => onPress(preference, isOn)}
        text={text}
      />
    ));

  return (
    <PreferencesColumn>
      <GrayBox isBold text="Who you are" />
      {section(AUDIENCES)}
      <GrayBox isBold text="Interested" />
      <SubTitle text="Adult Soccer" />
      {section(ADULT_TOPICS)}
      <SubTitle text="Youth Soccer (U18 or under)" />
      {section(YOUTH_TOPICS)}
      <GrayBox />
    </PreferencesColumn>
  );
}

function SubTitle({ text }: { text: string }) {
  return (
    <View style={styles.subTitle}>
      <TextHead accessibilityRole="header" size={3}>
        {text}
      </TextHead>
    </View>
  );
}

const styles = StyleSheet.create({
  subTitle: {
    minHeight: 54,
    justifyContent: 'center',
    paddingHorizontal: SectionMargin,
    backgroundColor: ColorSet.white,
  },
});
