/*
 * Opens the pickers for sport and theme without choosing anything.
 */
import type { RouteCases } from '../route-case';

export const cases: RouteCases = {
  ChooseSport: { params: { multiple: true, showApplyButton: true, onSave() {} }, shows: 'Soccer' },
  ChooseTheme: { params: {}, shows: 'Photo 1' },
};
