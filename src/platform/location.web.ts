import type { Position } from './location';

export type { Position } from './location';

const NEAR_THE_COMMUNITY: Position = { latitude: 34.05, longitude: -118.24 };

export const askForLocation = async (): Promise<boolean> => true;
export const getPosition = async (): Promise<Position> => NEAR_THE_COMMUNITY;
