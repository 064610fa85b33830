import { View } from 'react-native';
import type { Sample } from '@/ui/gallery/sample';
import { BoringSoccerPicture } from '@/ui/pictures/BoringSoccerPicture';
import { GrayBox } from './components/GrayBox';
import { RefreshLayer } from './screens/preferences/RefreshLayer';
import { RefrashContainer, WarningText } from './screens/preferences/refresh-parts';

const nothing = () => undefined;

export const samples: Sample[] = [
  {
    title: 'RefreshLayer',
    draw: () => (
      <View style={{ height: 400 }}>
        <RefreshLayer
          backBtnOnPress={nothing}
          buttonSize="large"
          buttonText="Try again"
          imageSource={BoringSoccerPicture}
          imageStyle={{ width: 160, height: 127 }}
          isBackBtn
          onRefreshData={nothing}
          subTitleText="No connection"
          warningText="The page could not be loaded."
        />
      </View>
    ),
  },
  {
    title: 'RefrashContainer, WarningText',
    draw: () => (
      <View style={{ height: 80 }}>
        <RefrashContainer>
          <WarningText text="Your changes have not been saved yet." />
        </RefrashContainer>
      </View>
    ),
  },
  {
    title: 'GrayBox',
    draw: () => (
      <>
        <GrayBox isBold text="Who you are" />
        <GrayBox style={{ marginTop: 8, minHeight: 64 }} text="You can change these at any time." />
      </>
    ),
  },
];
