import type { PackageInfo, PackageRequest } from './records';

/** Converts a published package to the data of its edit form. */
export function requestOfPackage(offer: PackageInfo): PackageRequest {
  const { name, type, sessions, athletes, sessionLength, description, isActive, product } = offer;
  return {
    name,
    type,
    sessions,
    athletes,
    sessionLength,
    description: description ?? '',
    isActive: Boolean(isActive),
    price: product.price,
  };
}
