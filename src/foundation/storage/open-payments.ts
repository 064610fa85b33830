import { getJson, setJson } from './json';
import { OPEN_PAYMENTS } from './keys';
import { orElse, quietly } from './quietly';

/** The payments of which nobody knows yet whether they were carried out. */
export const setOpenPayments = (payments: object) => quietly(setJson(OPEN_PAYMENTS, payments));
export const getOpenPayments = <Payment>() => orElse(getJson<Record<string, Payment>>(OPEN_PAYMENTS), null);
