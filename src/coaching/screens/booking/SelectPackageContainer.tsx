/*
 * Lists the packages of a listing and leads from the chosen one to the checkout. The packages and
 * the coach arrive as route parameters, so nothing is loaded here, and both are passed on whole.
 * The list decides where a press leads, while an offer just draws its package and reports the
 * press.
 */
import { StyleSheet, View } from 'react-native';
import { getCourseType } from '@/foundation/labels/option-labels';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { Button } from '@/ui/buttons/Button';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { Container } from '@/ui/layout/grid';
import { PageSection } from '@/ui/layout/PageSection';
import { Notice } from '@/ui/page/Notice';
import { TextBody, TextCaption, TextHead } from '@/ui/text/texts';
import { Line } from '../../components/Line';
import { perAthleteText, totalPriceText } from '../../components/package-price';
import type { PackageInfo } from '../../records';

/** A listing's packages, each with what it holds. */
export default function SelectPackageContainer({ route }: ScreenProps<'SelectCoachPackage'>) {
  // The default covers parameters without packages, which then end in the same notice as an empty
  // list.
  const { packages = [], coach } = route.params;
  if (packages.length === 0) return <Notice text="No packages to book" />;
  return (
    <Container>
      {packages.map((offer) => (
        <Offer
          key={offer.id}
          offer={offer}
          onBook={() => navigate('CoachCheckout', { selectedPackage: offer, coach })}
        />
      ))}
    </Container>
  );
}

/**
 * Gets onBook from the list and knows nothing of the coach or the navigation.
 */
function Offer({ offer, onBook }: { offer: PackageInfo; onBook: () => void }) {
  const { name, type, athletes, sessions, sessionLength, description, product } = offer;
  // One athlete gives "with 1 athlete", two give "with 2 athletes". An empty description draws
  // nothing, so it leaves no gap. The button's label carries the package's name, because "Book
  // now" alone would sound the same for every offer to a screen reader.
  return (
    <>
      <PageSection heading={name}>
        <View style={styles.row}>
          <View style={styles.facts}>
            <Fact
              icon="userBig"
              text={`${getCourseType(type).label} training with ${athletes} ${athletes === 1 ? 'athlete' : 'athletes'}`}
            />
            <Fact icon="calendar" text={`${sessions} Sessions`} />
            <Fact icon="clock" text={`${sessionLength} minutes per session`} />
          </View>
          <View style={styles.price}>
            <TextHead size={3}>{totalPriceText(product.price, sessions)}</TextHead>
            <TextCaption size={1}>{perAthleteText(offer)}</TextCaption>
          </View>
        </View>
        {description ? <TextBody size={1}>{description}</TextBody> : null}
        <Button
          accessibilityLabel={`Book now ${name}`}
          onPress={onBook}
          size="large"
          text="Book now"
          textColor="white"
        />
      </PageSection>
      <Line />
    </>
  );
}

function Fact({ icon, text }: { icon: IconName; text: string }) {
  return (
    <View style={styles.row}>
      <Icon color="gray4" name={icon} size={14} />
      <TextCaption style={styles.fact}>{text}</TextCaption>
    </View>
  );
}

/**
 * The facts take the width that the price leaves, and a long fact wraps beside its icon instead of
 * pushing the price out.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  facts: { flex: 1, gap: 8 },
  fact: { flex: 1 },
  price: { alignItems: 'flex-end' },
});
