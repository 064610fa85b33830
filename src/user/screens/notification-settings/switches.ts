import { EUserSetting } from '@/foundation/enums';
import type { UserSettingInfo } from '../../records';

export type Category = 'myActivitiesOn' | 'groupAndEventOn' | 'boardOn' | 'chatOn';

/** `recommendationsOn` has no row: it goes on together with the push messages. */
export type Switches = Record<Category | 'pushNotificationsOn' | 'emailNotificationsOn' | 'recommendationsOn', boolean>;

export const DEFAULT_SWITCHES: Switches = {
  pushNotificationsOn: false,
  myActivitiesOn: false,
  groupAndEventOn: false,
  boardOn: false,
  chatOn: false,
  recommendationsOn: false,
  emailNotificationsOn: true,
};

export const ALL_PUSH_ON: Partial<Switches> = {
  pushNotificationsOn: true,
  myActivitiesOn: true,
  groupAndEventOn: true,
  boardOn: true,
  chatOn: true,
  recommendationsOn: true,
};

/** In the order in which they are sent. */
const CATEGORIES: [Category, EUserSetting][] = [
  ['myActivitiesOn', EUserSetting.General],
  ['boardOn', EUserSetting.Board],
  ['chatOn', EUserSetting.Chat],
  ['groupAndEventOn', EUserSetting.GroupAndEvent],
];

/** The switches that a stored setting decides. */
export function switchesOf({ state, settings, isEmailUnsubscribed }: UserSettingInfo): Partial<Switches> {
  const emailNotificationsOn = !isEmailUnsubscribed;
  if (!state) return { emailNotificationsOn, groupAndEventOn: false, chatOn: false };
  const categories = CATEGORIES.map(([category, setting]) => [category, settings.includes(setting)]);
  return { emailNotificationsOn, pushNotificationsOn: true, ...Object.fromEntries(categories) };
}

/** The categories that are on, also while their rows are hidden. */
export const settingsOf = (switches: Switches): EUserSetting[] =>
  CATEGORIES.filter(([category]) => switches[category]).map(([, setting]) => setting);
