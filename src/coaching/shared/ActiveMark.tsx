import { View } from 'react-native';
import { GrayDot, GreenDot } from '@/ui/marks/status-dots';
import { TextCaption } from '@/ui/text/texts';

/** Says whether a listing or a package is on offer. */
export function ActiveMark({ isActive }: { isActive: boolean }) {
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center' }}>
      {isActive ? <GreenDot /> : <GrayDot />}
      <TextCaption size={1}>{isActive ? 'Active' : 'Inactive'}</TextCaption>
    </View>
  );
}
