import { ifMissing } from '@/foundation/http/failure';
import { useAct } from '@/ui/form/use-act';
import { useConfirm } from '@/ui/form/use-confirm';
import type { PackageInfo } from '../records';
import { CoachService } from '../service';
import { refundsOf } from './refunds';

type Question = Parameters<ReturnType<typeof useConfirm>>[0];

/**
 * `useConfirm` for the deletion of a listing or of one of its packages, which pays back all that was ever booked of it. So it
 * reads the packages first, and asks nothing if that fails: the question says what goes back.
 */
export function useConfirmRefunds() {
  const act = useAct();
  const confirm = useConfirm();
  return async (of: { coachId: number; packageId?: number }, question: Question) => {
    let packages: PackageInfo[] = [];
    const read = async () => {
      packages = await CoachService.getPackagesByCoachId(of.coachId).catch(ifMissing([]));
    };
    if (!(await act(read))) return;
    const deleted = packages.filter(({ id }) => of.packageId === undefined || of.packageId === id);
    confirm({ ...question, text: `${question.text}${refundsOf(deleted)}` });
  };
}
