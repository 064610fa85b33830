import type { RefreshControlProps } from 'react-native';

/** Only carries its properties: the kit's scroll view reads them and draws the control itself. */
export function RefreshControl(_props: RefreshControlProps) {
  return null;
}
