/*
 * Covers coaching from three sides: booking a package as a player, creating a listing step by
 * step, and managing listings with their booked players. The booking routes share `offer`, which
 * loads a coach with packages through the service. The creation and management routes lean on the
 * store instead, where `inGroup` selects the group if the case needs one.
 */
import { EASTSIDE } from '@server/world/groups';
import { ORGANISER } from '@server/world/people';
import { ADD_COACHING_PACKAGE_SUCCESS } from '@/coaching/actions';
import { CoachService } from '@/coaching/service';
import { ECourseType, EPreferredDays, EPreferredTimes } from '@/foundation/enums';
import { action } from '@/foundation/store/actions';
import { dispatchSelectGroup } from '@/groups/actions';
import type { RouteCases, RunningApp } from '../route-case';
import { press, sees, type } from '../steps';

/**
 * The group's numeric id goes in as text, in the place of a slug.
 */
const GRACE = { groupSlug: String(EASTSIDE), coachSlug: 'small-groups-with-grace' };
const GRACES_LISTING = 602;
/**
 * Serves both as the course id in the params and as the package id by which an enrolment is found.
 */
const GROUP_SESSION = 614;

const inGroup = ({ dispatch }: RunningApp) => dispatch(dispatchSelectGroup(EASTSIDE));

/**
 * Loads afresh for each case that asks, because the sample data is reset between cases.
 */
async function offer() {
  const coach = await CoachService.getCoachById(EASTSIDE, GRACES_LISTING);
  const packages = await CoachService.getPackagesByCoachId(GRACES_LISTING);
  const [selectedPackage] = packages;
  // An empty list stops the case here with a clear message, before a screen is opened without its
  // package.
  if (!selectedPackage) throw new Error('The sample listing has no package.');
  return { coach, packages, selectedPackage };
}

/**
 * Is passed straight to the confirmation route, so that case does not have to fill in the checkout
 * form first.
 */
const checkoutPayload = {
  email: 'leo@example.com',
  phone: '3235550100',
  preferredDays: [EPreferredDays.Monday],
  preferredTimes: [EPreferredTimes.ThreeToSixPM],
  specialRequest: '',
  trainees: [{ firstName: 'Leo', lastName: 'Park' }],
};

/**
 * Reaches the app only as the payload of a store action, so no request has to create it.
 */
const draftPackage = {
  name: 'Five sessions',
  description: 'Headers, from a standing start to a corner kick.',
  type: ECourseType.InPerson,
  sessions: 5,
  athletes: 2,
  sessionLength: 60,
  price: 4000,
  isActive: true,
};

export const cases: RouteCases = {
  CoachPage: {
    before: inGroup,
    params: GRACE,
    shows: ['Grace', '$35/athlete'],
    after: async () => {
      await press('More');
      await sees('Manage this listing');
    },
  },
  SelectCoachPackage: { as: 'player', params: offer, shows: '75 minutes per session' },
  CoachCheckout: {
    as: 'player',
    params: offer,
    shows: 'player@quorvel.test',
    // The button to remove player 2 proves that a second player was added.
    after: async () => {
      await press('Add another player');
      await sees('Remove player 2');
    },
  },
  ConfirmCoachCheckout: {
    as: 'player',
    // Adds the payload to the same three values that the checkout route gets.
    params: async () => ({ ...(await offer()), checkoutPayload }),
    shows: ['$38.12', '****4242'],
  },
  BookedPage: { as: 'player', params: { userId: ORGANISER }, shows: 'You successfully booked' },

  CreateTrainingStep1: { before: inGroup, shows: 'Tell us about coach', after: () => type('Title*', 'Headers') },
  CreateTrainingStep2: { shows: 'Years of Experience' },
  CreateTrainingStep3: { shows: '0/3000' },
  CreateTrainingStep4: { shows: 'Add photos' },
  CreateTrainingStep5: { shows: 'Payout methods are used to collect money.' },
  CreateTrainingStep6: {
    shows: 'Total Price',
    after: async () => {
      // The pattern matches a part of the button's name, so the name may also hold the chosen
      // length.
      await press(/Session Length/);
      await sees('Done');
    },
  },
  CreateTrainingReview: [
    {
      // Puts the package directly into the store. The next case expects no listings, which works
      // because the page is loaded anew for each case and the store starts again.
      before: ({ dispatch }) => dispatch(action(ADD_COACHING_PACKAGE_SUCCESS, { packages: [draftPackage] })),
      shows: 'Five sessions',
    },
    { shows: 'No Listings' },
  ],
  CoachCreated: [{ shows: 'In progress' }, { params: GRACE, shows: 'Published' }],

  CoachingList: { before: inGroup, shows: ['Manage or Add Coach/Training', 'Small groups with Grace'] },
  ManageCoachingList: { before: inGroup, shows: ['Goalkeeping for beginners', 'Inactive'] },
  ManageCoaching: { before: inGroup, params: { coachId: GRACES_LISTING }, shows: '1 players booked' },
  EditPackages: {
    params: { coachId: GRACES_LISTING },
    shows: ['Bank/Debit Card', 'Game review'],
  },
  BookedPlayers: { params: { courseId: GROUP_SESSION }, shows: 'Baptiste' },
  BookedPlayerDetails: {
    // Finds the first enrolment for package 614 in the world, so its id need not be written here.
    // With no such enrolment the id would be 0.
    params: ({ world }) => ({
      courseId: GROUP_SESSION,
      enrollmentId: world.enrollments.find(({ packageId }) => packageId === GROUP_SESSION)?.id ?? 0,
    }),
    shows: 'Caleb Baptiste',
  },
};
