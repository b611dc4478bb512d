import { InjectionToken } from '@angular/core';

/** Zoom levels of the manual mode and of the calendar-grid editor run from 1 to this one. */
export const MAX_ZOOM_LEVEL = 10;

/** The largest zoom of a print preview, relative to its first zoom. */
export const PRINT_PREVIEW_MAX_ZOOM = 10;

/** In pixels; below it a finger only trembles and does not swipe. */
export const SWIPE_DISTANCE = 40;

/** Requests to these paths of the backend carry the session header. */
export const AUTH_HEADER_PATH_PREFIXES: readonly string[] = ['/'];

/** How many locally saved projects a list shows at most. */
export const maxSavedProjectsShown = new InjectionToken<number>('maxSavedProjectsShown', {
  providedIn: 'root',
  factory: () => Infinity,
});
