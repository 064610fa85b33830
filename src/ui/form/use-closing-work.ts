import { NavigationRouteContext } from '@react-navigation/native';
import { use } from 'react';
import { closingFreely } from '@/foundation/navigation/drafts';

/**
 * Runs the work that sends this screen's draft, or deletes what it is about. The flow that carries it out then closes the
 * screen without a question, and so it does with the first step of its `wizard`.
 */
export function useClosingWork() {
  const key = use(NavigationRouteContext)?.key;
  return <Result>(work: () => Promise<Result>, wizard?: string) => closingFreely([key, wizard], work);
}
