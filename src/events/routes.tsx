import { EEvent, EEventType } from '@/foundation/enums';
import { getEventType } from '@/foundation/labels/type-names';
import type { ParamsToCome } from '@/foundation/navigation/routes';
import type { DynamicOptions, Screen } from '@/foundation/navigation/screens';
import type { PhotoInfo } from '@/foundation/photos/photo';
import { HeaderBackButton } from '@/ui/header/HeaderBackButton';
import { HeaderSaveButton } from '@/ui/header/HeaderSaveButton';
import { HeaderTitle } from '@/ui/header/HeaderTitle';
import { headerWith, slideUp } from '@/ui/header/route-header';
import { Icon } from '@/ui/icons/Icon';
import { leaveComments } from './components/leave-comments';
import type { EventInfo, SportInfo } from './records';

/** One sport is handed back by itself; several, or those of a filter, as a list. */
export type ChooseSportParams = {
  /** What is chosen at first. A list may hold an absent entry where nothing was chosen yet. */
  selectedTypes?: (SportInfo | undefined)[];
} & (
  | { multiple?: false; showApplyButton?: false; onSave: (sport?: SportInfo) => void }
  | { multiple: true; showApplyButton?: boolean; onSave: (sports: SportInfo[]) => void }
  | { multiple?: boolean; showApplyButton: true; onSave: (sports: SportInfo[]) => void }
);

export interface ChooseThemeParams {
  setPhoto?: (photo: PhotoInfo) => void;
}

export interface EventPageParams {
  eventInfo: { id: number };
  /** Asks at once for the answer that the person was about to confirm. */
  openModalConfirm?: boolean;
  // What the event editors add; the page does without.
  previousScreen?: 'create';
  isUpdated?: boolean;
  /** Whether the group had events before this one. */
  existsGroupEvents?: boolean;
}

export interface InviteMembersParams {
  /** A private one. */
  event: EventInfo;
}

declare module '@/foundation/navigation/routes' {
  interface Routes {
    EventPage: EventPageParams;
    EventComment: ParamsToCome;
    ParticipantList: ParamsToCome;
    AddRsvp: ParamsToCome;
    ChooseRsvpMember: ParamsToCome;
    YouthSelect: ParamsToCome;

    ChooseEventType: ParamsToCome;
    CreateEventStepOne: ParamsToCome;
    CreateEventStepTwo: ParamsToCome;
    EditEvent: ParamsToCome;
    CopyEventList: ParamsToCome;
    Fee: ParamsToCome;
    ChangeHost: ParamsToCome;
    InviteMembers: InviteMembersParams;
    UpdateScores: ParamsToCome;

    ChooseSport: ChooseSportParams;
    ChooseTheme: ChooseThemeParams;
  }
}

const createEvent: DynamicOptions = (context) => {
  const { eventType } = context.params;
  const hasSecondStep = eventType === EEventType.PublicEvent;
  return headerWith({
    title: `Create ${getEventType(eventType) ?? 'Event'}${hasSecondStep ? ' (1/2)' : ''}`,
    button: hasSecondStep ? 'Next' : 'Create',
  })(context);
};

const KINDS: string[] = [EEvent.Event, EEvent.Pickup, EEvent.Tryout, EEvent.Clinic, EEvent.Camp];

const createEventDetails: DynamicOptions = (context) => {
  const kind = KINDS.find((name) => name === context.params.eventType) ?? EEvent.Event;
  return headerWith({ title: `Create ${kind} (2/2)`, button: 'Create' })(context);
};

const eventComments: DynamicOptions = ({ params: { eventDetails } }) => ({
  title: 'Event Comments',
  ...(eventDetails && { headerTitle: () => <HeaderTitle subtitle="Event Comments" title={eventDetails.title} /> }),
  headerLeft: () => <HeaderBackButton onPress={() => void leaveComments()} override />,
});

const participants: DynamicOptions = ({ route, params }) => ({
  title: params.title ?? 'Participants',
  headerRight: () =>
    params.showAddGoingButton ? (
      <HeaderSaveButton icon={<Icon name="userPlus" size={24} />} route={route} text="Add participants" />
    ) : null,
});

export const eventScreens: Screen[] = [
  { name: 'EventPage', stacks: { shared: slideUp } },
  { name: 'EventComment', stacks: { shared: eventComments } },
  { name: 'ParticipantList', stacks: { shared: participants } },
  { name: 'AddRsvp', stacks: { shared: {} } },
  { name: 'ChooseRsvpMember', stacks: { shared: headerWith({ button: 'Next' }) } },
  { name: 'YouthSelect', stacks: { shared: headerWith({ title: 'Youth', button: 'Done' }) } },

  { name: 'ChooseEventType', stacks: { shared: { title: 'Choose event type' } } },
  { name: 'CreateEventStepOne', stacks: { shared: createEvent } },
  { name: 'CreateEventStepTwo', stacks: { shared: createEventDetails } },
  { name: 'EditEvent', stacks: { shared: headerWith({ title: 'Edit Event', button: 'Save' }) } },
  { name: 'CopyEventList', stacks: { shared: { title: 'Copy Event' } } },
  { name: 'Fee', stacks: { shared: headerWith({ title: 'Fee', button: 'Done' }) } },
  {
    name: 'ChangeHost',
    stacks: {
      shared: (context) => headerWith({ title: context.params.title ?? 'Change Host', button: 'Save' })(context),
    },
  },
  { name: 'InviteMembers', stacks: { shared: headerWith({ title: 'Select the invitees', button: 'Done' }) } },
  { name: 'UpdateScores', stacks: { shared: headerWith({ title: 'Update Score', button: 'Update' }) } },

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
    stacks: { shared: {} },
  },
];
