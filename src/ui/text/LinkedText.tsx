import { type StyleProp, Text, type TextStyle } from 'react-native';
import { navigate } from '@/foundation/navigation/service';
import { linkKeys } from './link-keys';
import { TextBody, type TextBodyProps } from './texts';
import { splitAtWebLinks } from './web-links';

export interface LinkedTextProps extends TextBodyProps {
  text: string;
  /** Without it a link opens in the app's own browser. */
  onLinkPress?: (address: string, text: string) => void;
  /** The links keep their colour but take no press. */
  linksDisabled?: boolean;
  linkStyle?: StyleProp<TextStyle>;
}

const LINK_LOOK: TextStyle = { color: '#2980b9' };

const openInApp = (uri: string, text: string) => navigate('WebBrowser', { uri, text });

/** Running text whose web links can be pressed. Children, such as a "View more", follow it on the same line. */
export function LinkedText(props: LinkedTextProps) {
  const { text: whole, onLinkPress = openInApp, linksDisabled, linkStyle, children, ...rest } = props;
  return (
    <TextBody {...rest}>
      {splitAtWebLinks(whole).map(({ start, text, address }) => {
        if (!address) return text;
        const press = { ...linkKeys, role: 'link', onPress: () => onLinkPress(address, text) } as const;
        return (
          <Text key={start} style={[LINK_LOOK, linkStyle]} {...(linksDisabled ? {} : press)}>
            {text}
          </Text>
        );
      })}
      {children}
    </TextBody>
  );
}
