import { View } from 'react-native';
import { CustomNavHeader, useNavHeaderHeight } from '@/ui/header/CustomNavHeader';
import { FailedNotice } from '@/ui/page/Notice';

interface ScreenFailureProps {
  /** For a screen that draws its own header: its way back has failed with it. */
  needsWayBack: boolean;
  retry: () => void;
}

/** Stands in place of a screen that did not arrive or could not be drawn. */
export function ScreenFailure({ needsWayBack, retry }: ScreenFailureProps) {
  const headerHeight = useNavHeaderHeight();
  if (!needsWayBack) return <FailedNotice retry={retry} />;
  return (
    <View style={{ flex: 1, paddingTop: headerHeight }}>
      <CustomNavHeader />
      <FailedNotice retry={retry} />
    </View>
  );
}
