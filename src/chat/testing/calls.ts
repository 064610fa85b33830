/** The chat service's calls, for `testServer`: `testServer.fail(CHANNELS)`. */
export const CHANNELS = /POST .*chat-service\/channels\?/;
export const MESSAGE = /POST .*chat-service\/.*\/message\?/;
export const REACTION = /POST .*chat-service\/.*\/reaction\?/;
export const READ = /POST .*chat-service\/.*\/read\?/;
/** A sign that somebody types. */
export const SIGN = /POST .*chat-service\/.*\/event\?/;
export const UPLOAD = /POST .*chat-service\/.*\/(image|file)\?/;
/** Adds or removes members, or changes the channel otherwise. */
export const CHANGE = /POST .*chat-service\/channels\/messaging\/[^/]+\?/;
