/*
 * Collects the album of a listing: a press opens the phone's library, the picked photos are
 * uploaded, and the stored ones are appended to the form. While an upload runs, its photos are
 * held as a mere count, which draws placeholder tiles, takes up room in the album and disables the
 * header button. Removing a photo filters it out of the form by name.
 */
import { useRef, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { getPhoto } from '@/foundation/photos/photo';
import { handleCoachImage } from '@/foundation/photos/uploads';
import { orElse } from '@/foundation/storage/quietly';
import { Icon } from '@/ui/icons/Icon';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { Container } from '@/ui/layout/grid';
import { PageSection } from '@/ui/layout/PageSection';
import { SkeletonCoachingPhoto } from '@/ui/loading/skeletons';
import { useLater } from '@/ui/page/use-later';
import { useAlbumLibrary } from '@/ui/photo/use-photo-library';
import { TextBody } from '@/ui/text/texts';
import { PhotoTile, PhotoTiles } from '../../components/PhotoTiles';
import { roomInAlbum } from './steps';
import { LIBRARY_OPENS_MS, type StepProps, useStep } from './use-step';

/** The fourth step: photos of the training. */
export default function PhotosStep(props: StepProps) {
  const later = useLater();
  const pickFromLibrary = useAlbumLibrary();
  const [uploading, setUploading] = useState(0);
  // The header button is disabled during uploads, or those photos would be lost.
  const { form, change } = useStep(4, props, uploading > 0);
  // With one photo stored and two uploading, this is 3 - 1 - 2 = 0, and the tile for adding
  // disappears.
  const room = roomInAlbum(form.album.length, uploading);
  // A double press would open the library twice, and allow more photos than the limit.
  const isPicking = useRef(false);

  const add = async () => {
    if (isPicking.current) return;
    isPicking.current = true;
    const picked = await pickFromLibrary(room);
    isPicking.current = false;
    // An empty pick ends here, with no placeholder drawn and no upload begun.
    if (picked.length === 0) return;
    setUploading((count) => count + picked.length);
    // A null result counts as no photos, so the album stays as it is and the count below still
    // falls.
    const stored = (await orElse(handleCoachImage(picked), null)) || [];
    // The form of this render may be out of date after the wait. The function gets the latest one,
    // so photos removed meanwhile do not come back.
    change(({ album }) => ({ album: [...album, ...stored] }));
    // The count falls by what was picked and not by what was stored, or placeholders would remain
    // and "Next" would stay disabled when fewer photos come back.
    setUploading((count) => count - picked.length);
  };

  return (
    <Container>
      <PageSection heading="Photos of your training">
        <TextBody color="gray4">Action photos (Max 3 photos)</TextBody>
        <PhotoTiles>
          {room > 0 ? (
            <PhotoTile>
              <Pressable
                accessibilityLabel="Add photos"
                accessibilityRole="button"
                onPress={() => later(add, LIBRARY_OPENS_MS)}
                style={styles.add}
              >
                <Icon name="combinedShape" size={32} />
              </Pressable>
            </PhotoTile>
          ) : null}
          {Array.from({ length: uploading }, (_none, place) => place).map((place) => (
            <PhotoTile key={place}>
              <SkeletonCoachingPhoto />
            </PhotoTile>
          ))}
          {form.album.map((photo, index) => (
            <PhotoTile key={photo.name}>
              <ImageWrapper height="100%" photoUrl={getPhoto(photo)} style={StyleSheet.absoluteFill} width="100%" />
              <Pressable
                accessibilityLabel={`Remove photo ${index + 1}`}
                accessibilityRole="button"
                onPress={() => change({ album: form.album.filter(({ name }) => name !== photo.name) })}
                style={styles.remove}
              >
                <Icon color="gray2" name="close" size={22} />
              </Pressable>
            </PhotoTile>
          ))}
        </PhotoTiles>
      </PageSection>
    </Container>
  );
}

const styles = StyleSheet.create({
  add: { ...StyleSheet.absoluteFill, justifyContent: 'center', alignItems: 'center', backgroundColor: ColorSet.gray8 },
  remove: { position: 'absolute', top: 0, right: 0, padding: 6 },
});
