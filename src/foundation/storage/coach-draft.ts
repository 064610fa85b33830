/*
 * Keeps a single draft as JSON; a storage failure reaches the caller.
 */
import { keyValueStore } from '@/platform/key-value-store';
import { getJson, setJson } from './json';
import { CREATE_COACH } from './keys';

/** The unfinished form of a training listing. */
export const setCoachData = (draft: object) => setJson(CREATE_COACH, draft);
/**
 * `Draft` is the caller's claim: the parsed value is not checked against it.
 */
export const getCoachData = <Draft extends object>() => getJson<Draft>(CREATE_COACH);
export const clearCoachData = () => keyValueStore.remove(CREATE_COACH);
