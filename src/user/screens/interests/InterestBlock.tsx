/*
 * Draws a heading and the user's tags in one pressable area, with a notice below it when reading
 * has failed. What appears depends on the items and on the phase of the read. Items come first:
 * tags that are already there stay visible during a reload and after a failed one.
 */
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import type { ReadPhase } from '@/foundation/store/stored';
import { Tag } from '@/ui/buttons/Tag';
import { Icon } from '@/ui/icons/Icon';
import { FailedNotice } from '@/ui/page/Notice';
import { TextBody, TextSubTitle } from '@/ui/text/texts';

interface InterestBlockProps {
  heading: string;
  items: { id: number; name: string }[];
  phase: ReadPhase;
  /** The text shown when the user has no tags. */
  empty: string;
  onPress: () => void;
  retry: () => void;
}

/** One kind of the user's interests as tags. The whole block leads to its picker. */
export function InterestBlock({ heading, items, phase, empty, onPress, retry }: InterestBlockProps) {
  // Stands in for the tags while there are none. The empty text belongs to `ready` alone, since
  // until then an empty array doesn't mean that the user has chosen nothing. `failed` adds nothing
  // here because the notice below speaks for it.
  const missing = {
    loading: <ActivityIndicator accessibilityLabel="Loading" color={ColorSet.gray5} />,
    ready: <TextBody color="gray4">{empty}</TextBody>,
    failed: null,
  };
  // The notice is kept outside the Pressable, so that its retry doesn't also open the picker. With
  // two tags from an earlier read it says "refreshed", with none it says "loaded".
  return (
    <View style={styles.block}>
      <Pressable
        accessibilityRole="button"
        onPress={onPress}
        style={({ pressed }) => [styles.button, pressed && { opacity: 0.7 }]}
      >
        <View style={styles.heading}>
          <TextSubTitle>{heading}</TextSubTitle>
          <Icon height={10} name="rightArrow" width={6} />
        </View>
        <View style={styles.tags}>
          {items.length > 0 ? items.map(({ id, name }) => <Tag key={id} text={name} />) : missing[phase]}
        </View>
      </Pressable>
      {phase === 'failed' ? (
        <FailedNotice
          isRow
          retry={retry}
          text={`The list could not be ${items.length > 0 ? 'refreshed' : 'loaded'}.`}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { paddingBottom: 16 },
  button: { paddingHorizontal: SectionMargin },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingVertical: 16 },
  tags: { flexDirection: 'row', flexWrap: 'wrap' },
});
