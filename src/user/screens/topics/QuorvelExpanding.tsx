/*
 * Shows a fixed announcement with one button, which replaces it with the choice of topics.
 */
import { StyleSheet } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { goBack, navigate } from '@/foundation/navigation/service';
import { Button } from '@/ui/buttons/Button';
import { BottomBar } from '@/ui/layout/BottomBar';
import { Container } from '@/ui/layout/grid';
import { EarthPicture } from '@/ui/pictures/empty-states';
import { TextBody, TextHead } from '@/ui/text/texts';

/** Tells a user without topics that there is more than soccer, and leads to the choice of topics and sports. */
export default function QuorvelExpanding() {
  // The announcement closes before the topics open, so going back from them does not lead to it
  // again. The `fromModal` flag makes the topics screen go on to the sports after its save instead
  // of just closing.
  const next = () => {
    goBack();
    navigate('ExpandingTopics', { fromModal: true });
  };

  return (
    <>
      <Container contentContainerStyle={styles.content}>
        <EarthPicture height={200} width={220} />
        <TextHead accessibilityRole="header" size={1} textAlign="center">
          What sports or activities do you play?
        </TextHead>
        <TextBody color="gray4" textAlign="center">
          QUORVEL is expanding beyond just soccer. Now you’ll be able to use QUORVEL to find a wide range of outdoor
          activities and sports teams in your neighborhood.
        </TextBody>
      </Container>
      <BottomBar shadow={false}>
        <Button onPress={next} size="large" text="Next" textColor="white" />
      </BottomBar>
    </>
  );
}

/**
 * Growing to the full height is what lets the picture and texts sit in the vertical middle when
 * they are shorter than the screen.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: SectionMargin },
});
