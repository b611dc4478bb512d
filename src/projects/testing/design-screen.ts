import { LocationStrategy } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, type Routes } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { ImageProviders } from '@/photos/images/image-provider';
import { DrawnPhotos } from '@/photos/testing/drawn-photos';
import { InMemoryLocationStrategy } from '@/platform/navigation/in-memory-location-strategy';
import type { ProjectDevice } from './project-device';

interface DesignedProject {
  /** Where the project is shown. */
  readonly path: string;
  readonly designRoutes: Routes;
  readonly create: () => Promise<unknown>;
}

/** The design settings of a new project, opened at a section. All other screens stay empty. */
export async function openDesignOf(
  { path, designRoutes, create }: DesignedProject,
  device: ProjectDevice,
  section: string,
): Promise<HTMLElement> {
  await device.start(
    provideRouter([
      { path: `${path}/design-settings`, children: designRoutes },
      { path: '**', children: [] },
    ]),
    { provide: LocationStrategy, useClass: InMemoryLocationStrategy },
    { provide: ImageProviders, useValue: new DrawnPhotos(), multi: true },
  );
  await create();
  TestBed.inject(Router).setUpLocationChangeListener();
  const address = `/${path}/design-settings?section=${section}`;
  const harness = await RouterTestingHarness.create(address);
  const screen = harness.fixture.nativeElement as HTMLElement;
  screen.style.height = '100vh';
  return screen;
}

export const goneTo = (address: string) =>
  expect.poll(() => TestBed.inject(Router).url, { timeout: 5000 }).toBe(address);
