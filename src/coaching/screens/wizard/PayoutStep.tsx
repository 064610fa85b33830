import { PayoutMethod } from '@/payments/shared/PayoutMethod';
import { Heading } from '@/payments/shared/parts';
import { Container } from '@/ui/layout/grid';
import { type StepProps, useStep } from './use-step';

/** The fifth step, met only when a draft is resumed: how the organiser will be paid. */
export default function PayoutStep(props: StepProps) {
  useStep(5, props);
  return (
    <Container>
      <Heading text="Payout method" />
      <PayoutMethod />
    </Container>
  );
}
