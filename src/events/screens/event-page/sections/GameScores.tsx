/*
 * Draws the score board of a game: a line with the tag, then one row per competitor. The text and
 * colours of the rows come from `scoreRows`, so a change to those rules belongs there.
 */
import { StyleSheet, View } from 'react-native';
import { TextBody, TextHead } from '@/ui/text/texts';
import type { CompetitionInfo } from '../../../records';
import { KindTag } from './KindTag';
import { scoreRows } from './score-rows';

/**
 * The caller works out both flags from the clock; the board keeps no time of its own.
 */
interface GameScoresProps {
  competition: CompetitionInfo;
  hasStarted: boolean;
  hasEnded: boolean;
}

export function GameScores({ competition: { competitors, isOverTime }, hasStarted, hasEnded }: GameScoresProps) {
  // OT or FT appears only after the end, so `isOverTime` has no effect on a game that is still
  // running.
  return (
    <View style={styles.board}>
      <View style={styles.row}>
        <KindTag text="Game" />
        {hasEnded ? <TextBody weight={1}>{isOverTime ? 'OT' : 'FT'}</TextBody> : null}
      </View>
      {scoreRows(competitors, hasStarted, hasEnded).map(({ id, name, score, nameColor, scoreColor }) => (
        <View accessible key={id} style={styles.row}>
          <TextHead color={nameColor} numberOfLines={2} size={1} style={styles.name}>
            {name}
          </TextHead>
          <TextHead color={scoreColor} size={1}>
            {score}
          </TextHead>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  board: { gap: 8 },
  row: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', gap: 12 },
  name: { flex: 1 },
});
