import { StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { EarthPicture } from '@/ui/pictures/empty-states';
import { TextBody } from '@/ui/text/texts';

export interface ListEmptyProps {
  text?: string;
  hideButton?: boolean;
  buttonText?: string;
  onPress?: () => void;
}

/** What a list of things near a place shows when there are none. */
export function ListEmpty(props: ListEmptyProps) {
  const { text = "We couldn't find any soccer in this area.", buttonText = 'Start a Group or Team' } = props;
  return (
    <View style={styles.panel}>
      <EarthPicture />
      <TextBody color="gray4" textAlign="center">
        {text}
      </TextBody>
      <View>
        <TextBody textAlign="center" weight={1}>
          You’re Lucky to become the first one
        </TextBody>
        <TextBody textAlign="center" weight={1}>
          in your area.
        </TextBody>
      </View>
      {props.hideButton ? null : (
        <PrimaryButton onPress={props.onPress} size="large" style={styles.button} text={buttonText} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { alignItems: 'center', gap: 16, paddingHorizontal: SectionMargin, paddingVertical: 40 },
  button: { alignSelf: 'stretch', marginTop: 8 },
});
