import { getJson, setJson } from './json';
import { SURVEY_STATUS } from './keys';

/** @unused How far the user has come with the survey. */
export const setSurveyStatus = (status: unknown) => setJson(SURVEY_STATUS, status);
/** @unused */
export const getSurveyStatus = () => getJson<unknown>(SURVEY_STATUS);
