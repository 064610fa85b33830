/*
 * Pairs each topic offered for a board post with its label, as a constant list without logic.
 */
import { EBoardPostTopic } from '@/foundation/enums';
import type { OptionItem } from './option';

/**
 * Labels say more than some member names: "Tournament & league promotion" is `TournamentNLeague`.
 * The compiler doesn't report a topic that has no entry here.
 */
export const boardTopics: readonly OptionItem<EBoardPostTopic>[] = [
  { label: 'General', value: EBoardPostTopic.General },
  { label: 'Recruiting players', value: EBoardPostTopic.RecruitingPlayers },
  { label: 'Free agent player', value: EBoardPostTopic.FreeAgentPlayer },
  { label: 'Tryout or registration info', value: EBoardPostTopic.TryoutOrRegistration },
  { label: 'Looking for scrimmage', value: EBoardPostTopic.LookingForScrimmage },
  { label: 'Club & team promotion', value: EBoardPostTopic.ClubNTeamPromotion },
  { label: 'Tournament & league promotion', value: EBoardPostTopic.TournamentNLeague },
  { label: 'Looking for coaches', value: EBoardPostTopic.LookingForCoaches },
];
