import { View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import type { Sample } from '@/ui/gallery/sample';
import { TextCaption } from '@/ui/text/texts';
import { BottomBar } from './BottomBar';
import { Col, ContainerSection, Divider, Row, Section, Seperator } from './grid';
import { Sec } from './Sec';
import { TopSpace } from './TopSpace';
import { ColWrapper, RowWrapper, ScreenWrapper, ScreenWrapperScroll } from './wrappers';

const Cell = ({ text }: { text: string }) => (
  <View style={{ padding: 8, backgroundColor: ColorSet.primary10 }}>
    <TextCaption size={1}>{text}</TextCaption>
  </View>
);

const SmallPage = ({ floating }: { floating?: boolean }) => (
  <View style={{ height: 180, backgroundColor: ColorSet.gray8 }}>
    <TopSpace />
    <ContainerSection style={{ flex: 1 }}>
      <Cell text="The page begins below the status bar." />
    </ContainerSection>
    <BottomBar floating={floating} shadow={floating === true}>
      <PrimaryButton size="large" text="Next" />
    </BottomBar>
  </View>
);

export const samples: Sample[] = [
  {
    title: 'Section, Row and Col',
    draw: () => (
      <Section>
        <Row>
          <Col span={4}>
            <Cell text="4 of 6" />
          </Col>
          <Col span={2}>
            <Cell text="2 of 6" />
          </Col>
        </Row>
        <Row rowMarginTop={1}>
          <Col>
            <Cell text="A share" />
          </Col>
          <Col>
            <Cell text="A share" />
          </Col>
        </Row>
      </Section>
    ),
  },
  {
    title: 'Sec, Divider, Seperator',
    draw: () => (
      <View style={{ gap: 8 }}>
        <Sec>
          <Cell text="Sec" />
        </Sec>
        <Divider color={ColorSet.gray7} />
        <Seperator />
      </View>
    ),
  },
  {
    title: 'Wrappers',
    draw: () => (
      <>
        <ScreenWrapper>
          <RowWrapper justify="space-between">
            <Cell text="RowWrapper" />
            <ColWrapper align="flex-end" flex={1} marginLeft={2}>
              <Cell text="ColWrapper" />
            </ColWrapper>
          </RowWrapper>
        </ScreenWrapper>
        <ScreenWrapperScroll marginTop={2}>
          <Cell text="ScreenWrapperScroll" />
        </ScreenWrapperScroll>
      </>
    ),
  },
  { title: 'TopSpace, and a BottomBar under the page', draw: () => <SmallPage /> },
  { title: 'A BottomBar that floats over the page', draw: () => <SmallPage floating /> },
];
