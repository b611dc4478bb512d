import { InjectionToken, type Type } from '@angular/core';

/**
 * The component that draws photos. It belongs to the photo area, which knows how to load them, and
 * takes the inputs `imageProps`, `placeholder` and `borderSize`.
 */
export const PHOTO_COMPONENT = new InjectionToken<Type<unknown>>('PHOTO_COMPONENT');
