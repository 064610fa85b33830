import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { GutterWidth, SectionMargin } from '@/foundation/grid';
import { navigate } from '@/foundation/navigation/service';
import { getPhoto } from '@/foundation/photos/photo';
import { useBottomInset } from '@/platform/device-shape';
import { dismissKeyboard } from '@/platform/keyboard';
import { IconPress } from '@/ui/buttons/IconPress';
import { Icon } from '@/ui/icons/Icon';
import { DownArrow } from '@/ui/icons/named-icons';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { CustomSpinner } from '@/ui/loading/CustomSpinner';
import { Logo } from '@/ui/pictures/Logo';
import { TextBody } from '@/ui/text/texts';
import { TagChips } from '../../components/TagChips';
import type { ChosenTagInfo } from '../../records';
import type { PostTarget } from './use-post-target';

export function SelectCommunityButton({ target, onPress }: { target?: PostTarget; onPress: () => void }) {
  const photo = getPhoto(target?.photo);
  return (
    <Pressable onPress={onPress} role="button" style={styles.target}>
      <View aria-hidden style={styles.picture}>
        {photo ? <ImageWrapper height={32} photoUrl={photo} width={32} /> : <Logo color="white" width={20} />}
      </View>
      <TextBody numberOfLines={1} size={1} style={styles.name} weight={1}>
        {target?.name ?? 'Choose Group or Community'}
      </TextBody>
      <DownArrow />
    </Pressable>
  );
}

export function PostPhoto({
  photo,
  isUploading,
  onRemove,
}: {
  photo: string;
  isUploading: boolean;
  onRemove: () => void;
}) {
  if (isUploading) {
    return (
      <View style={styles.photo}>
        <CustomSpinner />
      </View>
    );
  }
  if (!photo) return null;
  return (
    <View onTouchEnd={dismissKeyboard} style={styles.photo}>
      <ImageWrapper height="100%" photoUrl={photo} width="100%" />
      <Pressable aria-label="Remove photo" onPress={onRemove} role="button" style={styles.remove}>
        <View style={styles.cross}>
          <Icon name="close_white" size={12} />
        </View>
      </Pressable>
    </View>
  );
}

interface PostFooterProps {
  tags: ChosenTagInfo[];
  setTags: (tags: ChosenTagInfo[]) => void;
  onPhotoPress: () => void;
}

export function PostFooter({ tags, setTags, onPhotoPress }: PostFooterProps) {
  const paddingBottom = useBottomInset();
  const chooseTag = () => navigate('ChooseTag', { chooseTags: setTags, selectedTags: tags, multiple: false });
  return (
    <View style={{ paddingBottom }}>
      <View style={styles.ruled}>
        {tags.length > 0 ? <TagChips onChange={setTags} tags={tags} /> : <LargeTagButton onPress={chooseTag} />}
      </View>
      <View style={[styles.ruled, styles.icons]}>
        <IconPress icon="iconOutlinePicture" label="Add a photo" onPress={onPhotoPress} />
        <IconPress icon="tag" label="Add a tag" onPress={chooseTag} />
      </View>
    </View>
  );
}

const LargeTagButton = ({ onPress }: { onPress: () => void }) => (
  <Pressable onPress={onPress} role="button" style={styles.largeTag}>
    <Icon color="primary8" name="tag" size={20} />
    <TextBody color="gray4" size={1}>
      Click to tag your group or event
    </TextBody>
  </Pressable>
);

const styles = StyleSheet.create({
  target: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: GutterWidth,
    paddingVertical: 12,
    paddingHorizontal: SectionMargin,
    borderBottomWidth: 1,
    borderBottomColor: ColorSet.gray8,
  },
  picture: {
    width: 32,
    height: 32,
    justifyContent: 'center',
    alignItems: 'center',
    overflow: 'hidden',
    borderRadius: 4,
    backgroundColor: ColorSet.primary8,
  },
  name: { flexShrink: 1 },
  photo: { height: 200 },
  remove: { position: 'absolute', top: 0, right: 0, padding: 10 },
  cross: {
    width: 20,
    height: 20,
    justifyContent: 'center',
    alignItems: 'center',
    borderRadius: 10,
    backgroundColor: ColorSet.gray1,
  },
  ruled: { minHeight: 44, borderTopWidth: 1, borderTopColor: ColorSet.gray8 },
  largeTag: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: SectionMargin },
  icons: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: SectionMargin - 10 },
});
