import { type ImageSourcePropType, View } from 'react-native';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { TextBody, TextHead } from '@/ui/text/texts';
import { GroupHomeCard } from './GroupHomeCard';

interface GuideCardProps {
  /** A bundled image. With one, the content is centred. */
  titleImage?: ImageSourcePropType;
  /** An image URL. */
  titleImageSrc?: string;
  title: string;
  description: string;
  buttonText: string;
  onPressButton: () => void;
  /** Any text adds the link, which always reads "Learn more". */
  moreButtonText?: string;
  onPressMore?: () => void;
  boxShadow?: boolean;
}

const PICTURE = { width: 211, height: 106, backgroundColor: 'white' } as const;

/** @unused An empty-state card with a button for the next step. */
export function GuideCard(props: GuideCardProps) {
  const { titleImage, titleImageSrc, title, description, buttonText, moreButtonText } = props;
  const textAlign = titleImage ? 'center' : 'left';
  return (
    <GroupHomeCard boxShadow={props.boxShadow}>
      <View style={{ gap: 8, alignItems: titleImage ? 'center' : 'flex-start' }}>
        {titleImage ? <ImageWrapper {...PICTURE} assetUrl={titleImage} /> : null}
        {titleImageSrc ? <ImageWrapper {...PICTURE} photoUrl={titleImageSrc} /> : null}
        <TextHead size={1} textAlign={textAlign}>
          {title}
        </TextHead>
        <TextBody color="gray4" size={1} textAlign={textAlign}>
          {description}
        </TextBody>
      </View>
      <PrimaryButton onPress={props.onPressButton} size="large" text={buttonText} />
      {moreButtonText ? (
        <TextBody color="primary8" onPress={props.onPressMore} size={1} textAlign="center">
          Learn more
        </TextBody>
      ) : null}
    </GroupHomeCard>
  );
}
