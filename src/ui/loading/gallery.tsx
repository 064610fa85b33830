/*
 * Lists samples of the loading indicators, each a title with a function that draws it. The
 * placeholders come from the exports of `./skeletons` and take their names as titles, so whatever
 * is exported there has to be a component that draws without props.
 */
import { View } from 'react-native';
import type { Sample } from '@/ui/gallery/sample';
import { TextBody } from '@/ui/text/texts';
import { LoadingAnimation } from './LoadingAnimation';
import { LoadingMoreIndicator } from './LoadingMoreIndicator';
import { PageLoader } from './PageLoader';
import * as skeletons from './skeletons';
import { useScreenLoading } from './use-screen-loading';

/**
 * A component of its own, since the hook keeps state. The layer's height of 100% is measured
 * against this box of 160.
 */
function ScreenLoading() {
  const { render, setLoading } = useScreenLoading(true);
  return (
    <View style={{ height: 160, justifyContent: 'center' }}>
      <TextBody textAlign="center">A page on its way</TextBody>
      <TextBody color="link" onPress={() => setLoading(true)} textAlign="center">
        Load again
      </TextBody>
      {render()}
    </View>
  );
}

export const samples: Sample[] = [
  {
    title: 'LoadingAnimation',
    // A dot is a fifth of the width: 7.2 across at 36, and 16 at 80.
    draw: () => (
      <View style={{ flexDirection: 'row', gap: 24, paddingHorizontal: 24 }}>
        <LoadingAnimation color="primary8" width={36} />
        <LoadingAnimation color="gray4" width={80} />
      </View>
    ),
  },
  {
    title: 'PageLoader',
    draw: () => (
      <View style={{ height: 200 }}>
        <PageLoader />
      </View>
    ),
  },
  { title: 'LoadingMoreIndicator', draw: LoadingMoreIndicator },
  { title: 'useScreenLoading', draw: ScreenLoading },
  ...Object.entries(skeletons).map(([title, Skeleton]) => ({ title, draw: () => <Skeleton /> })),
];
