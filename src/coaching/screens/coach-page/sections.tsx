import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { GutterWidth } from '@/foundation/grid';
import { getPhoto, type PhotoInfo } from '@/foundation/photos/photo';
import { Button } from '@/ui/buttons/Button';
import { ImageViewerModal } from '@/ui/images/ImageViewerModal';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { PageSection } from '@/ui/layout/PageSection';
import { Rating } from '@/ui/marks/Rating';
import { CountedText } from '@/ui/text/CountedText';
import { TextBody, TextCaption, TextHead } from '@/ui/text/texts';
import { ViewMore } from '../../components/ExpandableList';
import { InfoItem } from '../../components/InfoItem';
import { PhotoTile, PhotoTiles } from '../../components/PhotoTiles';
import { perAthleteText, totalPriceText } from '../../components/package-price';
import type { CoachInfo, PackageInfo } from '../../records';
import { coachingFacts, experienceText, locationLines } from './coach-texts';

export function CoachPageHeader({ coach }: { coach: CoachInfo }) {
  const { photo, title, group, user } = coach;
  return (
    <PageSection>
      <View style={styles.row}>
        <ImageWrapper borderRadius={4} height={101} photoUrl={getPhoto(photo)} width={101} />
        <View style={styles.words}>
          <Rating rating={group.point} reviewsCount={group.reviewsCount} />
          <TextHead accessibilityRole="header" numberOfLines={2} size={3}>
            {title}
          </TextHead>
          <TextCaption>{experienceText(coach)}</TextCaption>
        </View>
      </View>
      <InfoItem title="Coach" value={`${user.firstName} ${user.lastName}`} />
    </PageSection>
  );
}

const INTRODUCTION_LINES = 4;

export function Introduction({ text }: { text: string }) {
  const [lines, setLines] = useState(0);
  const [isExpanded, setExpanded] = useState(false);
  return (
    <PageSection heading="General Info">
      <View>
        <CountedText numberOfLines={isExpanded ? undefined : INTRODUCTION_LINES} onLineCount={setLines}>
          {text}
        </CountedText>
        {/* A phone counts only the lines that it shows, so a text that fills them all may have more. */}
        {!isExpanded && lines >= INTRODUCTION_LINES ? (
          <ViewMore of="General Info" onPress={() => setExpanded(true)} />
        ) : null}
      </View>
    </PageSection>
  );
}

/** Without `onBook` there is no "Book" button. */
export function BookItem({ offer, onBook }: { offer: PackageInfo; onBook?: () => void }) {
  return (
    <View style={styles.row}>
      <View style={styles.words}>
        <TextBody weight={1}>{offer.name}</TextBody>
        <TextCaption>{totalPriceText(offer.product.price, offer.sessions) + perAthleteText(offer)}</TextCaption>
      </View>
      {onBook ? (
        <Button
          accessibilityLabel={`Book ${offer.name}`}
          onPress={onBook}
          style={styles.book}
          text="Book"
          textColor="white"
        />
      ) : null}
    </View>
  );
}

export function Coaching({ coach }: { coach: CoachInfo }) {
  return (
    <PageSection heading="Coaching">
      {coachingFacts(coach).map((fact) => (
        <InfoItem {...fact} key={fact.title} />
      ))}
      <View style={styles.places}>
        <TextCaption>Training Locations</TextCaption>
        {locationLines(coach.locations).map((line) => (
          <TextBody key={line} selectable>
            {line}
          </TextBody>
        ))}
      </View>
    </PageSection>
  );
}

export function Photos({ album }: { album: PhotoInfo[] }) {
  const [viewed, setViewed] = useState<string>();
  return (
    <PageSection heading="Photos">
      <PhotoTiles>
        {album.map((photo, index) => (
          <PhotoTile key={photo.name}>
            <Pressable
              accessibilityLabel={`Photo ${index + 1}`}
              accessibilityRole="button"
              onPress={() => setViewed(getPhoto(photo))}
              style={StyleSheet.absoluteFill}
            >
              <ImageWrapper height="100%" photoUrl={getPhoto(photo)} width="100%" />
            </Pressable>
          </PhotoTile>
        ))}
      </PhotoTiles>
      <ImageViewerModal closeModal={() => setViewed(undefined)} photo={viewed} visible={viewed !== undefined} />
    </PageSection>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: GutterWidth },
  words: { flex: 1, gap: 4 },
  book: { width: 'auto', minWidth: 60, paddingHorizontal: 4 },
  places: { gap: 4 },
});
