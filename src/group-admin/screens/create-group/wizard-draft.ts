import { useState } from 'react';
import type { EGroupPrivacy } from '@/foundation/enums';
import type { PhotoInfo } from '@/foundation/photos/photo';
import type { TopicChoice } from '@/user/shared/topic-choice';
import type { GroupDetails } from '../../components/group-details';

/**
 * What the user has entered on the later steps. Going back unmounts a step's screen, so each step stores its entries here and
 * finds them again when it reopens. The first step owns the object, so it is discarded when the wizard closes.
 */
export interface WizardDraft {
  /** The route key of the first step. */
  firstStep: string;
  privacy?: EGroupPrivacy;
  details?: Partial<GroupDetails>;
  topics?: TopicChoice;
  name?: string;
  photo?: PhotoInfo;
  description?: string;
}

export const hasEntries = ({ firstStep, ...entries }: WizardDraft) => Object.values(entries).some(Boolean);

/** A step's state for one entry of the draft; undefined until the user has entered something. */
export function useDraftField<Name extends keyof WizardDraft>(draft: WizardDraft | undefined, name: Name) {
  const [entry, setEntry] = useState(draft?.[name]);
  const enter = (value: WizardDraft[Name]) => {
    if (draft) draft[name] = value;
    setEntry(value);
  };
  return [entry, enter] as const;
}
