import type { AttributionSettings } from './attribution';

/** A web page is not installed, so there is no installation to report. */
export function startAttribution(_settings: AttributionSettings): void {}
