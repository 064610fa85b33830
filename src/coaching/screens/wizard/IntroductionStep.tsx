/*
 * Lets the coach write an introduction in one multi-line field, whose text goes through `change`
 * into the local form of `useStep` and is stored when the step is left or submitted.
 */
import { CustomInput } from '@/ui/inputs/CustomInput';
import { StickyKeyboardView } from '@/ui/keyboard/StickyKeyboardView';
import { Container } from '@/ui/layout/grid';
import { PageSection } from '@/ui/layout/PageSection';
import { TextBody } from '@/ui/text/texts';
import { type StepProps, useStep } from './use-step';

/** The third step: the coach in their own words. */
export default function IntroductionStep(props: StepProps) {
  // The field is drawn straight from this form, so the step needs no state of its own. Typing
  // stops at 3000 characters, while "Next" is enabled from 6 on.
  const { form, change } = useStep(3, props);
  return (
    <StickyKeyboardView>
      <Container keyboardShouldPersistTaps="handled">
        <PageSection heading="Tell us more about your experience">
          <TextBody color="gray4">
            Please tell us about you and your coaching experience including your certification and session plan.
          </TextBody>
          <CustomInput
            dynamicHeader
            maxLength={3000}
            measured
            minLength={20}
            multiline
            onChangeText={(introduction) => change({ introduction })}
            placeholder="Introduction*"
            value={form.introduction}
          />
        </PageSection>
      </Container>
    </StickyKeyboardView>
  );
}
