import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { Routes } from '@angular/router';
import { ImageDetailNavigationState } from '@/photos/image-detail/image-detail-contracts';
import { CalendarImageDetailActions } from '../image-detail/calendar-image-detail-actions';

/** Opens a photo by its id, from the screen to which the routes belong. */
export function openImageDetail([route]: Routes, id = '') {
  const injector = createEnvironmentInjector(
    route?.providers ?? [],
    TestBed.inject(EnvironmentInjector),
  );
  const actions = injector.get(CalendarImageDetailActions);
  actions.open(new ImageDetailNavigationState({ id, hideUnUsedImages: false }));
  return { actions, injector };
}
