/*
 * Shows the marks of this folder in their various states. The marks keep no choice of their own,
 * so the pressable samples hold it in React state and pass it back down on each render. The chips
 * share a hook that allows several choices, while the radio marks keep a single number. The other
 * samples are fixed drawings without state.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { Sample } from '@/ui/gallery/sample';
import { Section } from '@/ui/layout/grid';
import { TextBody } from '@/ui/text/texts';
import CheckBox from './CheckBox';
import { OutlinePill } from './OutlinePill';
import { Pill } from './Pill';
import { PillContainer } from './PillContainer';
import { RadioButton } from './RadioButton';
import { Rating } from './Rating';
import { GrayDot, GreenDot, YellowDot } from './status-dots';

/**
 * The names serve as React keys and as the values of the choice, so each must be unique.
 */
const SPORTS = ['Soccer', 'Futsal', 'Beach volleyball', 'Basketball', 'Running', 'Yoga', 'Tennis'];

function useChoice(first: string) {
  const [chosen, setChosen] = useState([first]);
  // Makes a new array each time, so React sees a change. From Futsal, a press on Yoga gives Futsal
  // and Yoga; a press on Futsal then leaves Yoga. The last one can be switched off too, which
  // leaves an empty list.
  const toggle = (each: string) =>
    setChosen(chosen.includes(each) ? chosen.filter((other) => other !== each) : [...chosen, each]);
  return { chosen, toggle };
}

/**
 * Odd places get gray8. Even ones pass undefined, which lets the chip's own default, white, apply.
 */
function Pills() {
  const { chosen, toggle } = useChoice('Futsal');
  return (
    <Section>
      <PillContainer>
        {SPORTS.map((sport, index) => (
          <Pill
            inactiveColor={index % 2 ? 'gray8' : undefined}
            key={sport}
            onPress={() => toggle(sport)}
            selected={chosen.includes(sport)}
            text={sport}
          />
        ))}
      </PillContainer>
    </Section>
  );
}

/**
 * The last two chips have no `onPress`, so they show the form that only states a fact, with and
 * without its tick.
 */
function OutlinePills() {
  const { chosen, toggle } = useChoice('Futsal');
  return (
    <Section>
      <PillContainer>
        {SPORTS.map((sport) => (
          <OutlinePill key={sport} onPress={() => toggle(sport)} selected={chosen.includes(sport)} text={sport} />
        ))}
        <OutlinePill selected text="Parking (no press)" />
        <OutlinePill text="Music (no press)" />
      </PillContainer>
    </Section>
  );
}

/**
 * One number holds the choice, so choosing a mark clears the one before, and pressing the chosen
 * mark again changes nothing.
 */
function Radios() {
  const [chosen, setChosen] = useState(0);
  return (
    <View style={{ flexDirection: 'row', gap: 16, paddingHorizontal: 24 }}>
      {[0, 1, 2].map((each) => (
        <RadioButton
          accessibilityLabel={`${each}`}
          checked={each === chosen}
          key={each}
          onPress={() => setChosen(each)}
        />
      ))}
    </View>
  );
}

export const samples: Sample[] = [
  { title: 'Pill: white and gray8', draw: Pills },
  { title: 'OutlinePill', draw: OutlinePills },
  { title: 'RadioButton', draw: Radios },
  {
    title: 'CheckBox: off, on, disabled; square and round',
    // A row of square marks, then a row of round ones. The third has `value` set as well, to show
    // that `disabled` wins over it.
    draw: () => (
      <View style={{ gap: 12, paddingHorizontal: 24 }}>
        {[false, true].map((round) => (
          <View key={`${round}`} style={{ flexDirection: 'row' }}>
            <CheckBox round={round} />
            <CheckBox round={round} value />
            <CheckBox disabled round={round} value />
          </View>
        ))}
      </View>
    ),
  },
  {
    title: 'Status dots',
    draw: () => (
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 24 }}>
        <GrayDot />
        <TextBody size={1}>Inactive </TextBody>
        <GreenDot />
        <TextBody size={1}>Active </TextBody>
        <YellowDot />
        <TextBody size={1}>In Progress</TextBody>
      </View>
    ),
  },
  {
    title: 'Rating',
    // These read 4.3(4) and 0.0(0): the average is rounded to one decimal.
    draw: () => (
      <View style={{ flexDirection: 'row', gap: 12, paddingHorizontal: 24 }}>
        <Rating rating={4.25} reviewsCount={4} />
        <Rating rating={0} reviewsCount={0} />
      </View>
    ),
  },
];
