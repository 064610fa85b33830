import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import CheckBox from '@/ui/marks/CheckBox';
import { TextBody } from '@/ui/text/texts';

interface MemberRsvpItemProps {
  photo?: string;
  name: string;
  checked: boolean;
  onPress: () => void;
}

export function MemberRsvpItem({ photo, name, checked, onPress }: MemberRsvpItemProps) {
  return (
    <Pressable
      accessibilityLabel={name}
      accessibilityRole="radio"
      aria-checked={checked}
      onPress={onPress}
      style={styles.row}
    >
      <ImageWrapper borderRadius={4} height={44} photoUrl={photo} type="avatar" width={44} />
      <View style={styles.ruled}>
        <TextBody numberOfLines={1} style={styles.name} weight={1}>
          {name}
        </TextBody>
        <CheckBox margin={false} round value={checked} />
      </View>
    </Pressable>
  );
}

const line = { flexDirection: 'row', alignItems: 'center', gap: 12, height: 72 } as const;

const styles = StyleSheet.create({
  row: { ...line, paddingHorizontal: SectionMargin, backgroundColor: ColorSet.white },
  ruled: { ...line, flex: 1, borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: ColorSet.gray7 },
  name: { flex: 1 },
});
