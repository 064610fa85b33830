import { Text, type TextStyle } from 'react-native';
import { navigate } from '@/foundation/navigation/service';
import { linkKeys } from './link-keys';
import { TextBody, type TextBodyProps } from './texts';
import { splitAtWebLinks } from './web-links';

export interface LinkedTextProps extends TextBodyProps {
  text: string;
  /** The links keep their colour but take no press. */
  linksDisabled?: boolean;
}

const LINK_LOOK: TextStyle = { color: '#2980b9' };

/** Running text whose web links open in the app's own browser. Children, such as a "View more", follow it on the same line. */
export function LinkedText({ text: whole, linksDisabled, children, ...rest }: LinkedTextProps) {
  return (
    <TextBody {...rest}>
      {splitAtWebLinks(whole).map(({ start, text, address }) => {
        if (!address) return text;
        const open = () => navigate('WebBrowser', { uri: address, text });
        const press = { ...linkKeys, role: 'link', onPress: open } as const;
        return (
          <Text key={start} style={LINK_LOOK} {...(linksDisabled ? {} : press)}>
            {text}
          </Text>
        );
      })}
      {children}
    </TextBody>
  );
}
