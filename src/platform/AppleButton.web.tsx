export const AppleButton = (_props: { onPress: () => void }) => null;
