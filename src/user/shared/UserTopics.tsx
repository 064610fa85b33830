/*
 * Draws a `TopicChoice` and keeps no state itself. A press only reports the topic through
 * `onPress`; the owner works out the next choice, for which `afterPress` exists, and passes it
 * back as props.
 */
import { StyleSheet } from 'react-native';
import { Container, Section } from '@/ui/layout/grid';
import { Pill } from '@/ui/marks/Pill';
import { PillContainer } from '@/ui/marks/PillContainer';
import type { TopicInfo } from '../records';
import type { TopicChoice } from './topic-choice';

interface UserTopicsProps extends TopicChoice {
  onPress: (topic: TopicInfo) => void;
}

/** The topics as pills in wrapping rows; a gray one is a subtopic. */
export function UserTopics({ shown, selection, onPress }: UserTopicsProps) {
  // A `parentId` of 0, null or undefined gives a white pill, in line with `topLevelOf`.
  return (
    <Container contentContainerStyle={styles.content}>
      <Section>
        <PillContainer>
          {shown.map((topic) => (
            <Pill
              inactiveColor={topic.parentId ? 'gray8' : 'white'}
              key={topic.id}
              onPress={() => onPress(topic)}
              selected={selection.includes(topic.id)}
              text={topic.name}
            />
          ))}
        </PillContainer>
      </Section>
    </Container>
  );
}

const styles = StyleSheet.create({ content: { paddingTop: 24, paddingBottom: 48 } });
