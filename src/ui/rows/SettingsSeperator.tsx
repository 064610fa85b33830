import { Seperator } from '@/ui/layout/grid';

/** The band between two groups of rows. */
export function SettingsSeperator() {
  return <Seperator />;
}
