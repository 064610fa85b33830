import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { TextBody } from '@/ui/text/texts';
import type { Sample } from './sample';

interface OpenerProps {
  label: string;
  children: (visible: boolean, setVisible: (visible: boolean) => void) => ReactNode;
}

const store = createStore(() => ({ common: { isInternetReachable: true } }));

/** For the gallery: a press opens what the sample shows. */
export function Opener({ label, children }: OpenerProps) {
  const [visible, setVisible] = useState(false);
  return (
    <View style={{ paddingHorizontal: 24, paddingVertical: 6 }}>
      <TextBody accessibilityRole="button" color="link" onPress={() => setVisible(true)}>
        {label}
      </TextBody>
      <Provider store={store}>{children(visible, setVisible)}</Provider>
    </View>
  );
}

/** A sample that consists of one `Opener`. */
export const openerSample = (title: string, label: string, draw: OpenerProps['children']): Sample => ({
  title,
  draw: () => <Opener label={label}>{draw}</Opener>,
});
