/*
 * Lists the payments the user has made and lets them ask for a refund or withdraw the request.
 * Pressing a row keeps that payment in state, which opens the menu; the payment's status then
 * picks the step the menu offers. A confirmed step goes through `doOnce`, and its row is changed
 * in place on success, while a failure reads the list again.
 */
import { useState } from 'react';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { EPaymentStatus } from '@/foundation/enums';
import { doubtAbout } from '@/foundation/http/failure';
import { findItem, type ReadPage } from '@/foundation/http/paged-list';
import { doOnce } from '@/foundation/http/write-once';
import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { useConfirm } from '@/ui/form/use-confirm';
import { PagedList } from '@/ui/lists/PagedList';
import { useLateOutcome } from '@/ui/page/use-late-outcome';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { profileOf } from '@/user/selectors';
import type { PaymentInfo } from '../../records';
import { PaymentService } from '../../service';
import { PaidTransactionItem } from './history-rows';
import { useTabList } from './use-tab-list';

/**
 * `nextStatus` does two jobs: it is the status that proves the step took effect, and the one
 * written into the row afterwards. A wrong value would break both.
 */
interface RefundStep {
  label: string;
  question: { headerText: string; text: string; buttonText: string };
  send: (paymentId: number) => Promise<unknown>;
  nextStatus: EPaymentStatus;
  /** Ends the sentence "We could not check whether …". */
  whether: string;
}

/** What the payer can do about a payment in each status. */
const REFUND_STEPS: Partial<Record<EPaymentStatus, RefundStep>> = {
  [EPaymentStatus.Paid]: {
    label: 'Request Refund',
    question: {
      headerText: 'Request a refund',
      text: 'Are you sure you want to request a refund on this payment?',
      buttonText: 'Request',
    },
    send: PaymentService.requestRefund,
    nextStatus: EPaymentStatus.RefundRequested,
    whether: 'your refund was requested',
  },
  [EPaymentStatus.RefundRequested]: {
    label: 'Cancel Request',
    question: {
      headerText: 'Cancel refund request',
      text: 'Are you sure you want to cancel the refund request?',
      buttonText: 'Cancel Request',
    },
    send: PaymentService.cancelRefundRequest,
    nextStatus: EPaymentStatus.Paid,
    whether: 'your request was cancelled',
  },
};

const REFUNDED_ALREADY = { text: 'This payment has already been refunded.', buttonText: 'Ok' };

/** Each page is sorted separately, so that rows already on screen never move. */
const loadNewestFirst: typeof PaymentService.getPaymentsByUserId = async (...query) => {
  const page = await PaymentService.getPaymentsByUserId(...query);
  // The dates are compared as text, so their order is right only while they share one format with
  // the largest unit first. A payment without a date counts as '' and ends up last on its page.
  // The copy keeps `sort` from reordering the loaded page itself.
  const items = [...page.items].sort((one, other) => (other.onCreated ?? '').localeCompare(one.onCreated ?? ''));
  return { ...page, items };
};

/**
 * Reads the payments afresh instead of looking in the list on screen, which may be out of date.
 * The result is undefined when no payment with this id turns up.
 */
async function statusNow(userId: number, paymentId: number): Promise<EPaymentStatus | undefined> {
  const read: ReadPage<PaymentInfo> = (next) =>
    PaymentService.getPaymentsByUserId(userId, next?.page, next?.recordCount);
  return (await findItem(read, ({ id }) => id === paymentId))?.paymentStatus;
}

/** With `isAwaited`, a payment may still be under way. */
export function PaidTab({ isActive, isAwaited }: { isActive: boolean; isAwaited?: boolean }) {
  const dispatch = useAppDispatch();
  const confirm = useConfirm();
  const userId = useAppSelector(profileOf)?.id ?? 0;
  const list = useTabList(isActive, loadNewestFirst);
  const awaitOutcome = useLateOutcome(list.refresh, isAwaited);
  // The payment whose menu is open.
  const [payment, setPayment] = useState<PaymentInfo>();
  // Undefined while no menu is open, and also for a status without a step, such as Refunded. The
  // menu then offers the help center alone.
  const step = payment && REFUND_STEPS[payment.paymentStatus];

  const confirmStep = ({ id }: PaymentInfo, { question, send, nextStatus, whether }: RefundStep) => {
    const act = async () => {
      // Declared outside `isDone` so that the catch block can see what the last check read. It
      // stays undefined if no check ran or none got an answer.
      let status: EPaymentStatus | undefined;
      const isDone = async () => {
        status = await statusNow(userId, id);
        return status === nextStatus;
      };
      try {
        await doOnce({ send: () => send(id), isDone, whether, what: id, isRefund: true });
        list.change((all) => all.map((one) => (one.id === id ? { ...one, paymentStatus: nextStatus } : one)));
      } catch (error) {
        // Not awaited, so the error below is reported without waiting for the list.
        void list.refresh();
        // The seller was faster.
        if (status === EPaymentStatus.Refunded) return void dispatch(openGlobalConfirmModal(REFUNDED_ALREADY));
        // Comes after the Refunded case, whose outcome is already known and needs no further
        // waiting.
        if (doubtAbout(error)) awaitOutcome();
        throw error;
      }
    };
    confirm({ ...question, act });
  };

  // This return must stay below the hooks: they run in the hidden tab too, which is how it keeps
  // its rows.
  if (!isActive) return null;
  return (
    <>
      <PagedList
        empty="No payments made yet"
        list={list}
        renderItem={(item) => <PaidTransactionItem onPress={() => setPayment(item)} payment={item} />}
      />
      <PickerModal setModalVisible={() => setPayment(undefined)} visible={payment !== undefined}>
        {step ? <PickerModalItem label={step.label} onPress={() => confirmStep(payment, step)} /> : null}
        <PickerModalItem label="QUORVEL Help Center" onPress={() => navigate('HelpCenter')} />
      </PickerModal>
    </>
  );
}
