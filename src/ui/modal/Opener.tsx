/*
 * Keeps the open state for a sample and hands it, with its setter, to a render function. That
 * function runs while closed too, so a modal stays mounted and can fade out.
 */
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { TextBody } from '@/ui/text/texts';

interface OpenerProps {
  label: string;
  children: (visible: boolean, setVisible: (visible: boolean) => void) => ReactNode;
}

/** For the gallery: a press opens what the sample shows. */
export function Opener({ label, children }: OpenerProps) {
  const [visible, setVisible] = useState(false);
  return (
    <View style={{ paddingHorizontal: 24, paddingVertical: 6 }}>
      <TextBody accessibilityRole="button" color="link" onPress={() => setVisible(true)}>
        {label}
      </TextBody>
      {children(visible, setVisible)}
    </View>
  );
}
