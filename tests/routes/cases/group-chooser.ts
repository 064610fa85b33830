/*
 * Covers a person with groups to choose from and one without.
 */
import type { RouteCases } from '../route-case';

export const cases: RouteCases = {
  ChooseGroup: [
    { params: { navigateTo: 'ChooseEventType' }, shows: 'Silver Lake Sunday Kickers' },
    { as: 'player', params: { navigateTo: 'CreateTrainingStep1' }, shows: 'You have no groups' },
  ],
};
