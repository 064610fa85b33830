/**
 * The state tree. Each slice is declared by the module that owns it, next to its reducer:
 *
 *   declare module '@/foundation/store/state' {
 *     interface RootState { event: EventState }
 *   }
 *
 * So everybody reads one typed tree, and nobody edits a central list of slices.
 */
export interface RootState {
  entities: EntitiesState;
  ui: UiState;
}

/** The slices under `entities`. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declaration merging
export interface EntitiesState {}

/** The slices under `ui`. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declaration merging
export interface UiState {}
