import type { ComponentType, ReactNode } from 'react';
import { View } from 'react-native';
import type { Sample } from '@/ui/gallery/sample';
import { LinkedText } from './LinkedText';
import { SelectableTextBody } from './SelectableTextBody';
import { TextUseOther } from './TextUseOther';
import { TextBody, TextCaption, TextHead, TextSubTitle } from './texts';

const LONG = 'Sunday pickup at the river, open to everybody who likes to run after a ball in the rain. ';

const SIZES = [0, 1, 2, 3, 4, 5];

const Column = ({ children }: { children: ReactNode }) => (
  <View style={{ gap: 8, paddingHorizontal: 24 }}>{children}</View>
);

const steps: [string, ComponentType<{ size: number; children: ReactNode }>, number][] = [
  ['TextHead', TextHead, 6],
  ['TextSubTitle', TextSubTitle, 3],
  ['TextBody', TextBody, 3],
  ['TextCaption', TextCaption, 2],
];

export const samples: Sample[] = [
  ...steps.map(([title, Style, count]) => ({
    title,
    draw: () => (
      <Column>
        {SIZES.slice(0, count).map((size) => (
          <Style key={size} size={size}>
            {LONG}
          </Style>
        ))}
      </Column>
    ),
  })),
  {
    title: 'Weights, two lines at most, a link',
    draw: () => (
      <Column>
        <TextBody weight={2}>Medium</TextBody>
        <TextBody weight={1}>Bold</TextBody>
        <TextBody numberOfLines={2}>{LONG.repeat(3)}</TextBody>
        <TextBody color="link" onPress={() => undefined}>
          Privacy Policy
        </TextBody>
      </Column>
    ),
  },
  {
    title: 'LinkedText',
    draw: () => (
      <Column>
        <LinkedText
          selectable
          text="Read the rules (www.example.com/rules), then sign up at https://example.com/summer-league/registration?team=riverside."
        />
      </Column>
    ),
  },
  {
    title: 'SelectableTextBody, TextUseOther',
    draw: () => (
      <Column>
        <SelectableTextBody value={LONG} />
        <TextUseOther>{LONG}</TextUseOther>
      </Column>
    ),
  },
];
