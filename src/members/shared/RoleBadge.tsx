import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { ERole } from '@/foundation/enums';
import { Icon } from '@/ui/icons/Icon';

const LOOKS = {
  [ERole.Owner]: { icon: 'crown', size: 20, color: ColorSet.error },
  [ERole.Membership]: { icon: 'star', size: 22, color: ColorSet.secondary8 },
} as const;

export function RoleBadge({ of }: { of: keyof typeof LOOKS }) {
  const { icon, size, color } = LOOKS[of];
  return (
    <View
      accessible
      aria-label={of}
      role="img"
      style={[styles.disc, { width: size, height: size, backgroundColor: color }]}
    >
      <Icon color="white" name={icon} size={size - 8} />
    </View>
  );
}

const styles = StyleSheet.create({
  disc: {
    justifyContent: 'center',
    alignItems: 'center',
    borderRadius: 11,
    borderWidth: 1,
    borderColor: ColorSet.white,
  },
});
