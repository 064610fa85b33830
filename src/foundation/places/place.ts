/** A place as the app stores it and sends it. */
export interface PlaceInfo {
  /** Full name, such as "United States". */
  country: string;
  /** The whole formatted address. */
  address: string;
  latitude: number;
  longitude: number;
  zipcode: string | null;
  /** First-level region, full name ("California"). */
  state: string | null;
  /** Second-level region, full name. */
  county: string | null;
  city: string | null;
  /** The place service's identifier. */
  placeId: string;
}

/** Stands in wherever a place identifier is needed and none is known. */
export const STANDARD_PLACE_ID = 'ChIJE9on3F3HwoAR9AhGJW_fL-I';

export const DEFAULT_PLACE_DATA: PlaceInfo = {
  address: 'Los Angeles, CA, USA',
  city: 'Los Angeles',
  country: 'United States',
  county: 'Los Angeles County',
  latitude: 34.0522342,
  longitude: -118.2436849,
  state: 'California',
  zipcode: null,
  placeId: STANDARD_PLACE_ID,
};
