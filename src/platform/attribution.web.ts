import type { AttributionSettings } from './attribution';

/** Nobody installs a page. */
export function startAttribution(_settings: AttributionSettings): void {}
