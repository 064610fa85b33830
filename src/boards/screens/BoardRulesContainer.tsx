import { Pressable, StyleSheet, View } from 'react-native';
import { useAsk } from '@/foundation/flows/ask';
import { SectionMargin } from '@/foundation/grid';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { useForm } from '@/ui/form/use-form';
import { useHeaderButton } from '@/ui/header/use-header-button';
import CheckBox from '@/ui/marks/CheckBox';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { TextBody, TextHead, TextSubTitle } from '@/ui/text/texts';
import { joinBoardAction } from '../actions';

const RULES = [
  [
    '1. This Board is for Soccer Related Announcements and Discussions Only.',
    'No trash talking, complains about other players, clubs, or groups. Non-soccer related businesses or events.',
    'This board is for your club & league recruiting and promotion. Your event can be promoted as well.',
  ],
  [
    '2. Be Kind and No Hate Speech',
    'Healthy debates are natural, but kindness is required.',
    'Degrading comments such as culture, race, religion, sexual orientation, gender or identity will not be tolerated.',
  ],
  [
    '3. 1 Local board / 2 Posts Per Day',
    "For the board to be localized, you can't be a member of more than one area's board.",
    'To control the quality of the board, we limit the number of postings per user up to 2 postings a day.',
  ],
];

/** The rules to agree to before joining a board. Nothing opens it so far, and its header has no button yet. */
export default function BoardRulesContainer({ navigation, route }: ScreenProps<'BoardRules'>) {
  const { boardId, fromSignup = false, onJoined } = route.params ?? {};
  const ask = useAsk();
  const { values, set, submit } = useForm({
    start: { agrees: false },
    send: async () => boardId && ask(joinBoardAction(boardId, fromSignup, onJoined)),
  });
  useHeaderButton(navigation, submit, { disabled: !values.agrees });

  return (
    <>
      <View style={styles.section}>
        <TextHead accessibilityRole="header" size={1}>
          Board Rules and Policy
        </TextHead>
        <Pressable
          aria-checked={values.agrees}
          onPress={() => set('agrees', !values.agrees)}
          role="checkbox"
          style={styles.agreement}
        >
          <CheckBox value={values.agrees} />
          <TextBody>I agree to the board rules</TextBody>
        </Pressable>
      </View>
      <ScrollView contentContainerStyle={styles.rules}>
        {RULES.map(([heading, ...paragraphs]) => (
          <View key={heading} style={styles.section}>
            <TextSubTitle accessibilityRole="header">{heading}</TextSubTitle>
            {paragraphs.map((paragraph) => (
              <TextBody color="gray4" key={paragraph} size={1}>
                {paragraph}
              </TextBody>
            ))}
          </View>
        ))}
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  section: { gap: 8, paddingHorizontal: SectionMargin, paddingTop: 20 },
  agreement: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  rules: { paddingBottom: 48 },
});
