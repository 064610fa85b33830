import { View } from 'react-native';
import { CustomNavHeader, useNavHeaderHeight } from '@/ui/header/CustomNavHeader';
import { FailedNotice } from '@/ui/page/Notice';

interface ScreenFailureProps {
  /** True for a screen that renders its own header: its back button is lost when the screen fails. */
  needsBackButton: boolean;
  retry: () => void;
}

/** Shown in place of a screen that failed to load or to render. */
export function ScreenFailure({ needsBackButton, retry }: ScreenFailureProps) {
  const headerHeight = useNavHeaderHeight();
  if (!needsBackButton) return <FailedNotice retry={retry} />;
  return (
    <View style={{ flex: 1, paddingTop: headerHeight }}>
      <CustomNavHeader />
      <FailedNotice retry={retry} />
    </View>
  );
}
