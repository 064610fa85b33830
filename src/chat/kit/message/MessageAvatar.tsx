import { Avatar } from '../../components/Avatar';
import { nameOf } from '../../components/channel-kinds';
import type { MessageProps } from '../contexts';

export const MessageAvatar = ({ message: { user } }: Pick<MessageProps, 'message'>) => (
  <Avatar image={user?.image} name={nameOf(user)} />
);
