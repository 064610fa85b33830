import type { ColorKey } from '@/foundation/colors';
import type { CompetitionInfo } from '../../../records';

type Competitors = CompetitionInfo['competitors'];

interface ScoreRow {
  id: number;
  name: string;
  score: string;
  nameColor: ColorKey;
  scoreColor: ColorKey;
}

function leaderOf([first, second]: Competitors) {
  if (!first || !second || first.score === second.score) return undefined;
  return first.score > second.score ? first : second;
}

/** The lines of a score board. A score that is entered early shows early; a winner stands out only after the end. */
export function scoreRows(competitors: Competitors, hasStarted: boolean, hasEnded: boolean): ScoreRow[] {
  const winner = hasEnded ? leaderOf(competitors) : undefined;
  const showsScores = hasStarted || competitors.some(({ score }) => score > 0);
  return competitors.map(({ id, name, score }) => {
    const nameColor = winner && winner.id !== id ? 'gray5' : 'gray2';
    const scoreColor = winner?.id === id ? 'primary8' : nameColor;
    return { id, name, score: showsScores ? String(score) : '-', nameColor, scoreColor };
  });
}
