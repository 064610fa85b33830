import type { DynamicOptions, Screen } from '@/foundation/navigation/screens';
import { headerWith } from '@/ui/header/route-header';
import { Icon } from '@/ui/icons/Icon';
import type { CoachInfo, EnrollmentRequest, PackageInfo } from './records';

/** The wizard's steps create a new training or, with `edit`, change a published one. */
interface CreateTrainingParams {
  edit?: boolean;
}

interface TrainingPackageParams extends CreateTrainingParams {
  packageMode?: 'add' | 'edit';
  /** The package to edit, by its position; none for a new one. */
  packageIndex?: number;
  /** With `edit`: the listing that the package belongs to. */
  coachId?: number;
}

interface CoachPageParams {
  coachSlug: string;
  groupSlug: string;
}

interface CoachCheckoutParams {
  selectedPackage: PackageInfo;
  coach: CoachInfo;
}

interface ManageCoachingParams {
  /** The listing's id; from a link, its slug. */
  coachId: number | string;
  /** The listing's group. Without it, as from a link, the user's groups are searched. */
  groupId?: number | string;
  /** Set by the screen: the header's title. */
  coachTitle?: string;
}

declare module '@/foundation/navigation/routes' {
  interface Routes {
    CoachPage: CoachPageParams;
    CoachCheckout: CoachCheckoutParams;
    /** The payload has no card yet: this screen chooses it. */
    ConfirmCoachCheckout: CoachCheckoutParams & {
      checkoutPayload: Omit<EnrollmentRequest, 'sourceId'>;
      /** The payments that existed when the checkout began; undefined if they could not be read. */
      earlierPayments?: number[];
    };
    SelectCoachPackage: { packages: PackageInfo[]; coach: CoachInfo };
    /** The coach's user id. */
    BookedPage: { userId: number };

    CreateTrainingStep1: CreateTrainingParams | undefined;
    CreateTrainingStep2: CreateTrainingParams | undefined;
    CreateTrainingStep3: CreateTrainingParams | undefined;
    CreateTrainingStep4: CreateTrainingParams | undefined;
    CreateTrainingStep5: CreateTrainingParams | undefined;
    CreateTrainingStep6: TrainingPackageParams | undefined;
    CreateTrainingReview: undefined;
    /** Without parameters the listing could not be published yet. */
    CoachCreated: CoachPageParams | undefined;

    CoachingList: undefined;
    /** Without `groupId` it is the list of the selected group. */
    ManageCoachingList: { groupId?: number } | undefined;
    ManageCoaching: ManageCoachingParams;
    EditPackages: { coachId: number };
    /** A course is a package; an enrollment, a booking of it. `price` is what that costs, where it is known. */
    BookedPlayers: { courseId: number; price?: number };
    BookedPlayerDetails: { courseId: number; enrollmentId: number; price?: number };
  }
}

const step =
  (count: number): DynamicOptions<`CreateTrainingStep${1 | 2 | 3 | 4}`> =>
  (context) => {
    const { edit } = context.params;
    return headerWith({
      title: edit ? `Edit Profile (${count} of 4)` : `Create Training (${count} of 5)`,
      button: edit && count === 4 ? 'Save' : 'Next',
    })(context);
  };

const packageTitles = { edit: 'Edit package', add: 'Add another package' };

const trainingPackage: DynamicOptions<'CreateTrainingStep6'> = (context) => {
  const { edit, packageMode } = context.params;
  const title = packageMode ? packageTitles[packageMode] : 'Create Training (5 of 5)';
  return edit ? headerWith({ title, button: 'Save' })(context) : { title };
};

const manageCoaching: DynamicOptions<'ManageCoaching'> = (context) =>
  headerWith({
    title: context.params.coachTitle ?? '',
    button: 'More',
    icon: <Icon name="iconFilledGray2NavigationMorethreedot" size={20} />,
  })(context);

export const coachingScreens: Screen[] = [
  {
    name: 'CoachPage',
    load: () => import('./screens/coach-page/CoachPageContainer'),
    stacks: { shared: { headerShown: false } },
  },
  {
    name: 'CoachCheckout',
    load: () => import('./screens/booking/CheckoutContainer'),
    stacks: { shared: headerWith({ title: 'Checkout', button: 'Next' }) },
  },
  {
    name: 'ConfirmCoachCheckout',
    load: () => import('./screens/booking/ConfirmAndPayContainer'),
    stacks: { shared: { title: 'Confirm and pay' } },
  },
  {
    name: 'SelectCoachPackage',
    load: () => import('./screens/booking/SelectPackageContainer'),
    stacks: { shared: { title: 'Select Package' } },
  },
  {
    name: 'BookedPage',
    load: () => import('./screens/booking/BookedContainer'),
    stacks: { shared: { title: 'Booked Players' } },
  },

  { name: 'CreateTrainingStep1', load: () => import('./screens/wizard/CoachStep'), stacks: { shared: step(1) } },
  { name: 'CreateTrainingStep2', load: () => import('./screens/wizard/ProfileStep'), stacks: { shared: step(2) } },
  { name: 'CreateTrainingStep3', load: () => import('./screens/wizard/IntroductionStep'), stacks: { shared: step(3) } },
  { name: 'CreateTrainingStep4', load: () => import('./screens/wizard/PhotosStep'), stacks: { shared: step(4) } },
  {
    name: 'CreateTrainingStep5',
    load: () => import('./screens/wizard/PayoutStep'),
    stacks: { shared: headerWith({ title: 'Create Training (5 of 5)', button: 'Next' }) },
  },
  {
    name: 'CreateTrainingStep6',
    load: () => import('./screens/packages/PackageStep'),
    stacks: { shared: trainingPackage },
  },
  {
    name: 'CreateTrainingReview',
    load: () => import('./screens/packages/CreateTrainingReview'),
    stacks: { shared: { title: 'Preview' } },
  },
  {
    name: 'CoachCreated',
    load: () => import('./screens/wizard/CoachCreatedContainer'),
    stacks: { shared: { title: '' } },
  },

  {
    name: 'CoachingList',
    load: () => import('./screens/group-lists/CoachingListContainer'),
    stacks: { myGroups: { title: 'Training' }, shared: { title: 'Training' } },
  },
  {
    name: 'ManageCoachingList',
    load: () => import('./screens/group-lists/ManageCoachingListContainer'),
    stacks: { myGroups: { title: 'Manage listings' }, shared: { title: 'Manage listings' } },
  },
  {
    name: 'ManageCoaching',
    load: () => import('./screens/manage/ManageCoachingContainer'),
    stacks: { myGroups: manageCoaching, shared: manageCoaching },
  },
  {
    name: 'EditPackages',
    load: () => import('./screens/packages/EditPackages'),
    stacks: { myGroups: { title: 'Edit packages' }, shared: { title: 'Edit packages' } },
  },
  {
    name: 'BookedPlayers',
    load: () => import('./screens/manage/BookedPlayers'),
    stacks: { myGroups: { title: 'Registered list' }, shared: { title: 'Registered list' } },
  },
  {
    name: 'BookedPlayerDetails',
    load: () => import('./screens/manage/BookedPlayerDetails'),
    stacks: { myGroups: { title: 'Booked player details' }, shared: { title: 'Booked player details' } },
  },
];
