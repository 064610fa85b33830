import { NoEventsWrapper } from '@/ui/lists/NoEventsWrapper';
import { NoTraining } from '@/ui/pictures/empty-states';
import { TextBody, TextHead } from '@/ui/text/texts';

/** The empty state of a list of trainings. `text` is an optional hint. */
export function NoCoach({ text }: { text?: string }) {
  return (
    <NoEventsWrapper style={{ gap: 16, marginBottom: 250 }}>
      <NoTraining height={100} width={100} />
      <TextHead color="gray6" size={3} textAlign="center">
        No Listings
      </TextHead>
      {text ? (
        <TextBody color="gray4" size={1} textAlign="center">
          {text}
        </TextBody>
      ) : null}
    </NoEventsWrapper>
  );
}
