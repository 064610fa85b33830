import { ApiClient } from '@/foundation/http/api-client';
import type { PagedList } from '@/foundation/http/paged-list';
import type { SportInfo, ThemePhotosInfo } from './records';

const version = '5.6';

export const EventService = {
  /** The sports whose name fits; `recordCount` is the total that an earlier page of the same search told. */
  async getSports(name?: string, page?: number, recordCount?: number): Promise<PagedList<SportInfo>> {
    return (await ApiClient.getData<PagedList<SportInfo>>('/sports', { page, recordCount, name }, { version })).data;
  },

  async getThemes(): Promise<ThemePhotosInfo[]> {
    return (await ApiClient.getData<ThemePhotosInfo[]>('/photos/theme', null, { version })).data;
  },
};
