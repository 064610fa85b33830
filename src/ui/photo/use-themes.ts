import { ImageService, type ThemePathsInfo } from '@/foundation/photos/image-service';
import { usePageData } from '@/ui/page/use-page-data';

const numbered = (name: string, count: number) =>
  Array.from({ length: count }, (_, index) => `theme/${name}${index + 1}.jpg`);

const BUILT_IN: ThemePathsInfo = {
  soccer: numbered('Soccer_', 4),
  grass: numbered('Grass_', 4),
  hardGround: numbered('HardGround_', 4),
  sand: numbered('sand-scene-', 3),
  wood: numbered('Wood_', 4),
};

/**
 * The paths of the theme pictures. The built-in ones are used while the request is pending and when it fails.
 * @unused
 */
export function useThemes(): ThemePathsInfo {
  return usePageData('themes', ImageService.getThemes, { reloadOn: [] }).value || BUILT_IN;
}
