/*
 * Covers what members and admins do around a group: schedule, reviews, join requests, settings and
 * e-mails. Some routes are told their group by `params`. Those without a group id there use
 * `before`, which selects the group in the store.
 */
import { KICKERS, REED_TRAINING } from '@server/world/groups';
import { dispatchSelectGroup } from '@/groups/actions';
import { GroupService } from '@/groups/service';
import type { RouteCases, RunningApp } from '../route-case';
import { chooseTab, press, sees, type } from '../steps';

/**
 * Named like the case's property, so that a case can take it in by the short form.
 */
const before = ({ dispatch }: RunningApp) => dispatch(dispatchSelectGroup(KICKERS));

export const cases: RouteCases = {
  GroupSchedule: {
    params: { info: { id: KICKERS } },
    shows: 'Sunday 7-a-side',
    after: async () => {
      await chooseTab('Past');
      // The route name limits the search to this screen. Without it, the same title elsewhere on
      // the page would count too.
      await sees('Sunday 7-a-side', 'GroupSchedule');
    },
  },
  GroupUpcomingEvents: {
    params: async () => ({ group: await GroupService.getGroupById(KICKERS) }),
    shows: 'After-work pickup',
  },
  GroupTrainings: { params: { groupId: REED_TRAINING }, shows: 'One-on-one with Marcus' },

  GroupReviews: { as: 'parent', params: { groupId: REED_TRAINING }, shows: ['Edit Review', 'Marcus sees'] },
  ReviewsHome: { as: 'parent', shows: ['Edit Review', 'Write Review'] },
  MyReviews: {
    as: 'coach',
    shows: 'Fun, but often too crowded.',
    after: async () => {
      // The rest of the name is left open. In the browser the press fails if several buttons
      // match, so the coach must have just one such review.
      await press(/^Options for/);
      await sees('Delete review');
    },
  },
  CreateReview: {
    params: { groupId: KICKERS },
    shows: 'Post as anonymous',
    after: () => type('What do you want to talk about', 'Good games.'),
  },

  JoinRequests: { params: { groupId: KICKERS }, shows: 'Zoe Katz' },
  GroupSettings: { before, shows: 'Manage Money' },
  GroupPrivacy: { before, shows: 'Only admins can write a discussion.' },

  EmailList: { before, shows: 'Two goals to carry' },
  EmailDetail: {
    before,
    // The route takes the loaded e-mail, not its id, so it is fetched first.
    params: async () => ({ email: await GroupService.getEmailById(KICKERS, 852) }),
    shows: 'The city has raised the fee',
  },
  ComposeEmail: { before, shows: 'Subject:', after: () => type('Message', 'We play anyway.') },
  SelectContactMembers: { before, params: { selectedContacts: [], onSave: () => {} }, shows: 'Amara Diallo' },
};
