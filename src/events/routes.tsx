import { EEvent, EEventType, type EYouthGroup } from '@/foundation/enums';
import { getEventType } from '@/foundation/labels/type-names';
import type { DynamicOptions, Screen } from '@/foundation/navigation/screens';
import type { PhotoInfo } from '@/foundation/photos/photo';
import type { GroupInfo } from '@/groups/records';
import type { MemberInfo } from '@/members/records';
import type { MemberStatusFlags } from '@/members/shared/use-member-status';
import { HeaderBackButton } from '@/ui/header/HeaderBackButton';
import { HeaderSaveButton } from '@/ui/header/HeaderSaveButton';
import { HeaderTitle } from '@/ui/header/HeaderTitle';
import { headerWith, slideUp } from '@/ui/header/route-header';
import { Icon } from '@/ui/icons/Icon';
import { leaveComments } from './components/leave-comments';
import type { CompetitionInfo, EventDraft, EventInfo, FeeSettings, HostChoice, RsvpInfo, SportInfo } from './records';
import type { AudienceForm } from './screens/event-editor/rules/audience';

/** `onSave` gets a single sport, or an array when `multiple` or `showApplyButton` is set. */
type ChooseSportParams = {
  /** What is chosen at first. A list may hold an absent entry where nothing was chosen yet. */
  selectedTypes?: (SportInfo | null | undefined)[];
} & (
  | { multiple?: false; showApplyButton?: false; onSave: (sport?: SportInfo) => void }
  | { multiple: true; showApplyButton?: boolean; onSave: (sports: SportInfo[]) => void }
  | { multiple?: boolean; showApplyButton: true; onSave: (sports: SportInfo[]) => void }
);

interface ChooseThemeParams {
  setPhoto?: (photo: PhotoInfo) => void;
}

interface EventPageParams {
  /** Lists know the event's group, links and push messages don't. */
  eventInfo: {
    id: number;
    group?: { id: number };
    /** The member of the user's family for whom the page opens, if the row or notice that led here was about this member. */
    memberId?: number;
  };
  /** Opens the RSVP confirmation sheet as soon as the page has loaded. */
  openModalConfirm?: boolean;
  // Passed by the event editors, but not used by the page.
  previousScreen?: 'create';
  isUpdated?: boolean;
  /** Whether the group had events before this one. */
  existsGroupEvents?: boolean;
}

interface InviteMembersParams {
  /** A private event. Only the ids are required, since a new event may have failed to load after it was created. */
  event: { id: number; group: { id: number } };
}

interface EventCommentParams {
  eventId: number;
  /** Without it the screen reads the event. */
  eventDetails?: EventInfo;
  /** Puts the focus into the comment bar. */
  autoFocus?: boolean;
}

interface ParticipantListParams {
  /** The event. */
  details: { id: number };
  /** The "Going" RSVPs, used until the screen has loaded all RSVPs. */
  rsvps?: RsvpInfo[];
  // Set by the screen, for its header.
  title?: string;
  showAddGoingButton?: boolean;
}

interface AddRsvpParams {
  currentEvent: EventInfo;
  /** Member ids of those who are going. */
  goingIds: number[];
  /** Reads the participant list again. */
  refreshList?: () => void;
}

interface ChooseRsvpMemberParams {
  /** The user's own members, to choose from. */
  myMemberItems?: MemberInfo[];
  selectedEventMemberItem: MemberInfo | null;
  setSelectedEventMemberItem?: (member: MemberInfo) => void;
  /** Runs after the screen has gone back. */
  onBack?: () => void;
}

interface YouthSelectParams {
  /** What is ticked at first. */
  youthGroups?: EYouthGroup[];
  setYouthGroups: (youthGroups: EYouthGroup[]) => void;
  /** Runs after `setYouthGroups`: the editor sets its age group to youth in it. */
  setAgeGroup: () => void;
}

interface ChooseEventTypeParams {
  groupId: number;
  // Passed by callers, but not used by the screen.
  groupName?: string;
  isPrivate?: boolean;
  enableTypes?: string[];
}

interface CreateEventParams {
  groupId: number;
  /** Defaults to a public event. */
  eventType?: EEventType;
  /** Fills the form. */
  copyEvent?: EventInfo;
}

interface CreateEventStepTwoParams {
  /** What the first step has built. */
  data: Omit<EventDraft, 'filters' | 'sportId'>;
  /** Null where the first step could not read the group. */
  groupDetails: GroupInfo | null;
  copyEvent?: EventInfo;
  /** What was chosen before the user went back to the first step. */
  audience?: AudienceForm;
  /** Called after each change, so that the first step can pass the choices in again. */
  keepAudience?: (audience: AudienceForm) => void;
  /** The route key of the first step, which asks before both are left. */
  firstStep?: string;
  /** Names the kind in the header's title. */
  eventType?: EEvent;
}

interface FeeParams {
  feeInfo?: FeeSettings;
  /** Called at most once, just before the screen goes back; not when the user leaves by the back control. */
  setFeeInfo?: (feeInfo: FeeSettings) => void;
}

interface ChangeHostParams {
  /** The group whose admins are listed. */
  groupId: number;
  host?: HostChoice | null;
  setHost?: (host: Required<HostChoice>) => void;
  /** Member ids that may not be chosen. */
  noPicks?: number[];
  title?: string;
}

interface UpdateScoresParams {
  event: EventInfo;
  /** None while the game's score is not read. */
  competition?: CompetitionInfo | null;
  /** The user's membership in the event's group. */
  memberStatus: Pick<MemberStatusFlags, 'selectedItem'>;
}

declare module '@/foundation/navigation/routes' {
  interface Routes {
    EventPage: EventPageParams;
    EventComment: EventCommentParams;
    ParticipantList: ParticipantListParams;
    AddRsvp: AddRsvpParams;
    ChooseRsvpMember: ChooseRsvpMemberParams;
    YouthSelect: YouthSelectParams;

    ChooseEventType: ChooseEventTypeParams;
    CreateEventStepOne: CreateEventParams;
    CreateEventStepTwo: CreateEventStepTwoParams;
    EditEvent: { eventId: number; currentEvent: EventInfo };
    CopyEventList: { groupId: number };
    Fee: FeeParams;
    ChangeHost: ChangeHostParams;
    InviteMembers: InviteMembersParams;
    UpdateScores: UpdateScoresParams;

    ChooseSport: ChooseSportParams;
    ChooseTheme: ChooseThemeParams;
  }
}

const createEvent: DynamicOptions<'CreateEventStepOne'> = (context) => {
  const { eventType = EEventType.PublicEvent } = context.params;
  const hasSecondStep = eventType === EEventType.PublicEvent;
  return headerWith({
    title: `Create ${getEventType(eventType)}${hasSecondStep ? ' (1/2)' : ''}`,
    button: hasSecondStep ? 'Next' : 'Create',
  })(context);
};

const KINDS: string[] = [EEvent.Event, EEvent.Pickup, EEvent.Tryout, EEvent.Clinic, EEvent.Camp];

const createEventDetails: DynamicOptions<'CreateEventStepTwo'> = (context) => {
  const kind = KINDS.find((name) => name === context.params.eventType) ?? 'Public Event';
  return headerWith({ title: `Create ${kind} (2/2)`, button: 'Create' })(context);
};

const eventComments: DynamicOptions<'EventComment'> = ({ params: { eventDetails } }) => ({
  title: 'Event Comments',
  ...(eventDetails && {
    headerTitle: () => <HeaderTitle subtitle="Event Comments" title={eventDetails.title} />,
  }),
  headerLeft: () => <HeaderBackButton onPress={() => void leaveComments()} override />,
});

const participants: DynamicOptions<'ParticipantList'> = ({ route, params }) => ({
  title: params.title ?? 'Participants',
  headerRight: () =>
    params.showAddGoingButton ? (
      <HeaderSaveButton icon={<Icon name="userPlus" size={24} />} route={route} text="Add participants" />
    ) : null,
});

export const eventScreens: Screen[] = [
  { name: 'EventPage', load: () => import('./screens/event-page/EventPageContainer'), stacks: { shared: slideUp } },
  {
    name: 'EventComment',
    load: () => import('./screens/comments/EventCommentScreen'),
    stacks: { shared: eventComments },
  },
  {
    name: 'ParticipantList',
    load: () => import('./screens/participants/ParticipantListScreen'),
    stacks: { shared: participants },
  },
  {
    name: 'AddRsvp',
    load: () => import('./screens/add-people/AddRsvpScreen'),
    stacks: { shared: { title: 'Add participants' } },
  },
  {
    name: 'ChooseRsvpMember',
    load: () => import('./screens/choose-rsvp-member/ChooseRsvpMemberContainer'),
    stacks: { shared: headerWith({ title: 'Choose member', button: 'Next' }) },
  },
  {
    name: 'YouthSelect',
    load: () => import('./screens/youth-select/YouthSelectScreen'),
    stacks: { shared: headerWith({ title: 'Youth', button: 'Done' }) },
  },

  {
    name: 'ChooseEventType',
    load: () => import('./screens/choose-event-type/ChooseEventTypeScreen'),
    stacks: { shared: { title: 'Choose event type' } },
  },
  {
    name: 'CreateEventStepOne',
    load: () => import('./screens/event-editor/CreateEventStepOneScreen'),
    stacks: { shared: createEvent },
  },
  {
    name: 'CreateEventStepTwo',
    load: () => import('./screens/event-editor/CreateEventStepTwoScreen'),
    stacks: { shared: createEventDetails },
  },
  {
    name: 'EditEvent',
    load: () => import('./screens/event-editor/EditEventScreen'),
    stacks: { shared: headerWith({ title: 'Edit Event', button: 'Save' }) },
  },
  {
    name: 'CopyEventList',
    load: () => import('./screens/copy-event/CopyEventList'),
    stacks: { shared: { title: 'Copy Event' } },
  },
  {
    name: 'Fee',
    load: () => import('./screens/fee/FeeScreenContainer'),
    stacks: { shared: headerWith({ title: 'Fee', button: 'Done' }) },
  },
  {
    name: 'ChangeHost',
    load: () => import('./screens/change-host/ChangeHostScreen'),
    stacks: {
      shared: (context) => headerWith({ title: context.params.title ?? 'Change Host', button: 'Save' })(context),
    },
  },
  {
    name: 'InviteMembers',
    load: () => import('./screens/add-people/InviteMembersContainer'),
    stacks: { shared: headerWith({ title: 'Select the invitees', button: 'Done' }) },
  },
  {
    name: 'UpdateScores',
    load: () => import('./screens/update-scores/UpdateScoresContainer'),
    stacks: { shared: headerWith({ title: 'Update Score', button: 'Update' }) },
  },

  {
    name: 'ChooseSport',
    load: () => import('./screens/choose-sport/ChooseSportScreen'),
    stacks: {
      shared: ({ route, params }) => ({
        title: 'Sport Type',
        headerRight: () => <HeaderSaveButton route={route} text={params.showApplyButton ? 'Reset' : 'Done'} />,
      }),
    },
  },
  {
    name: 'ChooseTheme',
    load: () => import('./screens/choose-theme/ChooseThemeScreen'),
    stacks: { shared: { title: 'Choose a theme' } },
  },
];
