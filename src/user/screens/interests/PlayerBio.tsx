/*
 * Shows the user's topics and sports as two blocks, each leading to its own picker. Both lists
 * live in the store; the screen requests them when it opens and draws whatever is there in the
 * meantime. Phase and retry are kept apart for each list, so one can fail and be asked for again
 * without disturbing the other.
 */
import { useEffect } from 'react';
import { navigate } from '@/foundation/navigation/service';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { Container } from '@/ui/layout/grid';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { GET_USER_SPORTS_REQUEST, GET_USER_TOPICS_REQUEST } from '../../actions';
import { InterestBlock } from './InterestBlock';

/** The topics and sports that the user has chosen. */
export default function PlayerBio() {
  const dispatch = useAppDispatch();
  const { topics, topicsPhase, sports, sportsPhase } = useAppSelector(({ entities }) => entities.user);

  // `dispatch` keeps its identity, so the reads go out on mount and not on each render. Later
  // changes arrive through the selector above.
  useEffect(() => {
    dispatch(action(GET_USER_TOPICS_REQUEST));
    dispatch(action(GET_USER_SPORTS_REQUEST));
  }, [dispatch]);

  return (
    <Container>
      <InterestBlock
        empty="No Interests"
        heading="Topics & Interests"
        items={topics}
        onPress={() => navigate('UserTopics')}
        phase={topicsPhase}
        retry={() => dispatch(action(GET_USER_TOPICS_REQUEST))}
      />
      <SettingsSeperator />
      <InterestBlock
        empty="No Favorite sports & activities."
        heading="Favorite sports & activities"
        items={sports}
        onPress={() => navigate('UserSports')}
        phase={sportsPhase}
        retry={() => dispatch(action(GET_USER_SPORTS_REQUEST))}
      />
    </Container>
  );
}
