import { type Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MM } from '@/core/geometry/units';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import type { ProjectModel } from '@/model/project/stored-project';
import type { ContentLayout, RegionDistinction } from '@/products/catalogue/page-geometry';
import { newCatalogue, newProduct, newProductData } from '@/products/testing/catalogue-fixture';
import { startProducts } from '@/products/testing/start-products';
import { type FontMetadata, FontMetadataStore } from '@/resources/fonts/font-metadata-store';
import { PortalService } from '@/ui/portal/portal-service';
import { ProjectMigrationResultType } from '../../contracts/project-migrator';
import { parseProjectFile } from '../../device/project-file';
import { ProjectMigrationService } from '../../opening/project-migration-service';
import { provideProjectMigrators } from '../provide-project-migrators';

function layoutOf(id: string, ...positions: readonly RegionDistinction['position'][]) {
  const rect = (x: number, width: number) => ({
    x: MM(x),
    y: MM(0),
    width: MM(width),
    height: MM(200),
  });
  const regionDistinctions = positions.map((position, index) => ({
    id: position,
    type: 'FullRegion' as const,
    position,
    region: rect(300 * index, 300),
  }));
  const region = rect(0, 300 * positions.length);
  const layout: ContentLayout = {
    id,
    contentLayoutType: 'PAGE',
    bounds: region,
    designRegions: [{ id, region, regionDistinctions, layoutRegionSets: [] }],
    defaultPredefinedLayout: `${id}-start`,
    backgroundPageElements: [],
    foregroundPageElements: [],
  };
  return layout;
}

const contentLayouts = [
  layoutOf('cover', 'Full'),
  layoutOf('single', 'Full'),
  layoutOf('spread', 'Left', 'Right'),
  layoutOf('month', 'Full'),
];

const classicGrid = { id: 'classic', svgTemplateId: 'classic.svg' };

export const products = [
  newProductData(newProduct('BOOK', {}, { type: 'book' }), { contentLayouts }),
  newProductData(newProduct('PRINTS', {}, { type: 'photos' })),
  newProductData(newProduct('POSTER', { renderResolution: 254 }, { type: 'pageBased' }), {
    contentLayouts,
  }),
  newProductData(newProduct('CALENDAR'), { contentLayouts, calendariums: [classicGrid as never] }),
];

/** What lies on a new page: a background colour for each of its sides, the right one first. */
function startOf({ id, designRegions }: ContentLayout) {
  const sides = designRegions[0]?.regionDistinctions?.toReversed() ?? [];
  const backgroundId = (position: string) => `${id} ${position}`;
  return {
    id: `${id}-start`,
    resources: sides.map(({ position }) => ({
      id: backgroundId(position),
      type: 'colorPageBackgroundProjectResource',
      mimeType: '',
      color: '#ffffff',
      position,
    })),
    pageResources: sides.map(({ position, region }) => ({
      id: backgroundId(position),
      resourceId: backgroundId(position),
      framePlacement: { centerX: region.x + 150, centerY: 100, width: 300, height: 200 },
      frameRotation: 0,
      imageTransform: {
        rotation: 0,
        mirrorX: false,
        mirrorY: false,
        scaleX: 1,
        scaleY: 1,
        offsetX: 0,
        offsetY: 0,
      },
      imageStyle: { filters: [] },
      isSelected: true,
      tags: [],
      addOns: [],
      modificationFlags: [],
    })),
  };
}

function newFont(id: string, more: Partial<FontMetadata> = {}): FontMetadata {
  const styles = { boldEnabled: true, italicEnabled: true, raisedPrintEnabled: false };
  const use = { enabled: true, localFont: false, preferredLineHeight: '1.17' };
  return { id, name: id, ...styles, ...use, ...more };
}

/** Opens the content of a project's file, as an application on a phone of today does. */
export async function migrateProject(file: unknown, ...providers: readonly Provider[]) {
  TestBed.resetTestingModule();
  const dialogs: string[] = [];
  const openDialog = async ({ name }: { name: string }) => void dialogs.push(name);
  const phone = { isAndroidNative: () => true, getOsVersion: () => '34' };
  const { resources } = await startProducts({
    catalogue: newCatalogue({ products }),
    productData: products,
    providers: [
      provideProjectMigrators(),
      { provide: PlatformInformationService, useValue: phone },
      { provide: PortalService, useValue: { openDialog } },
      ...providers,
    ],
  });
  for (const layout of contentLayouts) resources.set(`${layout.id}-start`, startOf(layout));
  const defaultFont = newFont('lv-Roboto');
  const localFont = newFont('local', { name: 'Bradley Hand', enabled: false, localFont: true });
  const fonts = [defaultFont, newFont('lv-Lora'), localFont];
  TestBed.inject(FontMetadataStore).update({ fonts, defaultFont, loading: false });
  return { project: await migrate(parseProjectFile(JSON.stringify(file))), dialogs };
}

async function migrate(project: ProjectModel): Promise<ProjectModel> {
  const migration = TestBed.inject(ProjectMigrationService).migrate(project);
  let step = await migration.next();
  while (!step.done) step = await migration.next();
  if (step.value.type === ProjectMigrationResultType.SUCCESS) return step.value.project;
  throw new Error('The project could not be opened');
}
