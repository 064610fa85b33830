import { View } from 'react-native';
import { TextBody } from '@/ui/text/texts';
import type { ChatCommandInfo } from '../records';
import { css } from '../theme/css';
import { useChatTheme } from '../theme/themed';

/** A command in the list of suggestions above the input. */
export function CommandsItem({ item: { name, args, description } }: { item: ChatCommandInfo }) {
  const { container, top, title } = useChatTheme().messageInput.suggestions.command;
  return (
    <View style={css(container)}>
      <View style={css(top)}>
        <TextBody>
          <TextBody style={css(title)} weight={1}>{`/${name} `}</TextBody>
          {args}
        </TextBody>
      </View>
      <TextBody color="gray4" size={1}>
        {description}
      </TextBody>
    </View>
  );
}
