import { Avatar } from '../../components/Avatar';
import type { MessageProps } from '../contexts';

export const MessageAvatar = ({ message: { user } }: Pick<MessageProps, 'message'>) => (
  <Avatar image={user.image} name={user.name || user.id} />
);
