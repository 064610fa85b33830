/*
 * Shows a seller what one product has earned and lets them refund its payments. The summary is
 * read first, and the payments follow once it is there. A refund is confirmed, sent through
 * `doOnce` and marked in its row; then summary and payments are both read again, whatever the
 * outcome.
 */
import { useState } from 'react';
import { EPaymentStatus } from '@/foundation/enums';
import { doubtAbout } from '@/foundation/http/failure';
import { doOnce } from '@/foundation/http/write-once';
import { ConfirmModal } from '@/ui/dialogs/ConfirmModal';
import { useConfirm } from '@/ui/form/use-confirm';
import { PagedList } from '@/ui/lists/PagedList';
import { byId, usePagedList } from '@/ui/lists/use-paged-list';
import { Page } from '@/ui/page/Page';
import { useLateOutcome } from '@/ui/page/use-late-outcome';
import { usePageData } from '@/ui/page/use-page-data';
import type { ProductPaymentInfo } from '../../records';
import { PaymentService } from '../../service';
import { Heading } from '../../shared/parts';
import { ProductSummary } from './ProductSummary';
import { TransactionItem } from './TransactionItem';

/**
 * A number rather than a boolean, so that the sort below can subtract: 1 for a requested refund, 0
 * otherwise. Two payments of the same kind give 0 and keep their order, because `sort` is stable.
 */
const isRequested = ({ status }: ProductPaymentInfo) => Number(status === EPaymentStatus.RefundRequested);

/** They wait for the seller, and would get lost among all who have paid. */
const refundRequestsFirst = (payments: ProductPaymentInfo[]) =>
  [...payments].sort((one, other) => isRequested(other) - isRequested(one));

/** The money that one product has brought its seller, and each payment with its refund. */
export function ProductTransactions({ userId, productId }: { userId: number; productId: number }) {
  const confirm = useConfirm();
  const [showsSuccess, setShowsSuccess] = useState(false);
  const summary = usePageData(productId, () => PaymentService.getProductDetails(userId, productId));
  // The list has no id until the summary has a value. The loader ignores the id it is handed,
  // since `productId` is already in scope.
  const payments = usePagedList(
    summary.value ? productId : undefined,
    (_, next) => PaymentService.getProductPayments(userId, productId, next?.page),
    byId,
  );
  // A refund changes the totals as well as a row, so both are read together. This also replaces
  // the list's own `refresh` below; otherwise refreshing from the list would leave old totals
  // above new rows.
  const refresh = () => Promise.all([summary.reload(), payments.refresh()]);
  const awaitOutcome = useLateOutcome(refresh);

  const askToRefund = (paymentId: number) =>
    confirm({
      headerText: 'Issue Refund',
      text: 'Are you sure you want to issue a refund on this payment?',
      buttonText: 'Refund',
      act: async () => {
        try {
          await doOnce({
            send: () => PaymentService.refund(userId, productId, paymentId),
            isDone: async () => {
              // Called without a page, the service asks for up to 9999 payments, so this single
              // read is enough to look for the refunded one.
              const { items } = await PaymentService.getProductPayments(userId, productId);
              return items.some(({ id, status }) => id === paymentId && status === EPaymentStatus.Refunded);
            },
            whether: 'the refund was issued',
            what: paymentId,
            isRefund: true,
          });
          // Update the row right away: the refund has happened, even if the refresh is slow or fails.
          payments.change((all) =>
            all.map((one) => (one.id === paymentId ? { ...one, status: EPaymentStatus.Refunded } : one)),
          );
        } catch (error) {
          // Where it is unclear whether the refund went through, the outcome is awaited further.
          // The error is thrown on in either case, so the confirm dialog's caller still learns of
          // it.
          if (doubtAbout(error)) awaitOutcome();
          throw error;
        } finally {
          // Also after a failure: the payment may have changed meanwhile.
          void refresh();
        }
      },
    });

  return (
    <Page data={summary}>
      {(product) => (
        <>
          <PagedList
            empty="No one paid."
            header={
              <>
                <ProductSummary product={product} productId={productId} />
                <Heading text="Transactions" />
              </>
            }
            list={{ ...payments, items: refundRequestsFirst(payments.items), refresh }}
            renderItem={(payment) => (
              <TransactionItem onRefund={() => askToRefund(payment.id)} payment={payment} type={product.type} />
            )}
          />
          {/* Nothing opens this modal at present: the row's "Refunded" label shows the result. */}
          <ConfirmModal
            headerText="Success"
            setVisible={setShowsSuccess}
            text="You successfully issued a refund on this payment."
            visible={showsSuccess}
          />
        </>
      )}
    </Page>
  );
}
