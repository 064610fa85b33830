/** A channel's id from its `cid`, which is the id prefixed with the channel's type. */
export const channelIdOf = (cid: string) => cid.replace('messaging:', '');

export const groupChannelId = (groupId: number) => `group-${groupId}`;

/** Takes a channel's id or its `cid`. */
export const isPrivateChannelId = (id: string) => id.includes('private');
