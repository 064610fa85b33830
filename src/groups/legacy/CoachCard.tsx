import { StyleSheet, View } from 'react-native';
import type { CoachInfo } from '@/coaching/records';
import { centToDollar } from '@/foundation/money';
import { getPhoto } from '@/foundation/photos/photo';
import { Button } from '@/ui/buttons/Button';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { TextBody, TextCaption, TextHead } from '@/ui/text/texts';
import { GroupHomeCard } from './GroupHomeCard';

interface CoachCardProps {
  coach?: Pick<CoachInfo, 'photo' | 'title' | 'price'> | null;
  onBookPress: () => void;
  onSeeAllPress: () => void;
}

const BLUE = { size: 'large', backgroundColor: 'link', textColor: 'white' } as const;

/** @unused Offers one of a group's trainings, or suggests listing one if there is none. */
export const CoachCard = ({ coach, onBookPress, onSeeAllPress }: CoachCardProps) => (
  <GroupHomeCard boxShadow tag="Training" tagColor="link">
    {coach ? (
      <>
        <TextHead size={3}>Book your training</TextHead>
        <View style={styles.row}>
          <ImageWrapper borderRadius={4} height={64} photoUrl={getPhoto(coach.photo)} width={64} />
          <View style={styles.facts}>
            <TextBody numberOfLines={2}>{coach.title}</TextBody>
            <TextCaption>
              Starting at <TextCaption color="gray2" weight={2}>{`$${centToDollar(coach.price)}`}</TextCaption> /
              session
            </TextCaption>
          </View>
        </View>
        <Button {...BLUE} onPress={onBookPress} text="Book now" />
        <Button backgroundColor="white" onPress={onSeeAllPress} size="large" text="See all" />
      </>
    ) : (
      <>
        <TextHead size={3}>No listed coaches/training</TextHead>
        <TextBody color="gray4" size={1}>
          Earn money by listing coaches with their training packages on QUORVEL.
        </TextBody>
        <Button {...BLUE} onPress={onSeeAllPress} text="Go to list" />
      </>
    )}
  </GroupHomeCard>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  facts: { flex: 1, gap: 4 },
});
