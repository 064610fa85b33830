import { appWindow } from '@/platform/window';

/** The layout grid: six columns on the window's width as it was when the app started. All lengths are in px. */
export const ScreenWidth = appWindow.width;
export const TotalColumn = 6;
export const SectionMargin = 24;
export const GutterWidth = 12;
export const RowHeight = 8;
/** @unused */
export const marginMultiplier = 4;
/** @unused Kept free for a bottom bar where a screen sizes its content to the window. */
export const bottomBarHeight = 150;
