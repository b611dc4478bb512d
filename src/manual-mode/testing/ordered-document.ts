import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import type { OnDemandBundleType, OnDemandFileType, UploadSettings } from '@/backend/rest/models';
import { AppVersion } from '@/core/app-version';
import { loadImageElement } from '@/core/dom/images';
import { roundSize, scaleSize } from '@/core/geometry/geometry';
import { PX } from '@/core/geometry/units';
import { VersionApi } from '@/core/platform-services/version-api';
import { isPhotoResource } from '@/core/resource-kinds';
import { assertDefined } from '@/core/util/assertions';
import { CalendarSettingId } from '@/model/calendar-tables';
import { placementForPhoto } from '@/model/image-placement';
import type { PhotoResource } from '@/model/project/photo';
import type { ProjectResource } from '@/model/project/resources';
import type { PageBasedProjectModel } from '@/model/project/stored-project';
import { ImageProviders } from '@/photos/images/image-provider';
import { DrawnPhotos } from '@/photos/testing/drawn-photos';
import type { ProductData } from '@/products/catalogue/product-data';
import { ProductMetadataRepository } from '@/products/catalogue/product-metadata-repository';
import { ManualModeResourceToUploadHandler } from '@/projects/manual-designs/manual-mode-resource-to-upload-handler';
import { ImageDownscaleService } from '@/projects/upload/image-downscale-service';
import { provideRendering } from '@/rendering/provide-rendering';
import { FontMetadataStore } from '@/resources/fonts/font-metadata-store';
import {
  type OnDemandBundleState,
  OnDemandBundlesStore,
} from '@/resources/on-demand/on-demand-bundles-store';
import { StaticResourceService } from '@/resources/static-resource-service';
import { sampleFont } from '@/resources/testing/sample-font';
import type { ManualModeData } from '../document/state';
import { StoredManualProject } from '../document/stored-manual-project';
import { openDocument } from './open-document';
import type { ReceivedOrder } from './printed-page';

/** The resolution of the products that are designed in tests. */
const PIXELS_PER_MM = 10;

const svg = (content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="80" height="40">${content}</svg>`;

/** No half of them is like the other. */
const designs = {
  flag: svg(
    '<rect class="lv-color-1" width="80" height="40"/><path d="M0 0 L40 20 L0 40" fill="navy"/>',
  ),
  paper: svg(
    '<rect width="80" height="40" fill="wheat"/><circle cx="20" cy="14" r="12" fill="teal"/>',
  ),
  leaf: svg('<path d="M0 20 Q0 0 80 0 Q80 40 0 20" fill="none" stroke="green" stroke-width="4"/>'),
  'leaf-mask': svg('<path d="M0 20 Q0 0 80 0 Q80 40 0 20"/>'),
};

/** Thirty-one days in a row. */
const monthTemplate = svg(
  `<rect width="80" height="40" fill="ivory"/>${Array.from({ length: 31 }, (_, day) => {
    const [x, y] = [4 + 10 * (day % 7), 7 + 7 * Math.floor(day / 7)];
    return `<text id="m-d${day + 1}" x="${x}" y="${y}" font-size="6"></text>`;
  }).join('')}`,
);

const box = (centerX: number, centerY: number, width: number, height: number) => ({
  centerX,
  centerY,
  width,
  height,
});
const area = (zIndex: number, position: ReturnType<typeof box>, fillColor: string) => ({
  type: 'rect',
  commonComponentData: { position, rotation: 0, zIndex },
  fillColor,
  cornerRadius: 0,
});

const metadata: Readonly<Record<string, unknown>> = {
  paper: { width: 80, height: 40 },
  leaf: {
    borderVariants: [{ borderFileId: 'leaf', maskFileId: 'leaf-mask', width: 80, height: 40 }],
  },
  month: {
    modelVersion: 0,
    productKey: 'CALENDAR',
    conversionKey: '',
    placementRotation: 30,
    placementPosition: box(100, 100, 80, 40),
    layoutRegion: box(100, 100, 80, 40),
    content: {
      settingSlots: [{ id: CalendarSettingId.FontFamily, default: 'serif' }],
      nodes: [area(0, box(40, 20, 80, 40), 'gold'), area(1, box(10, 8, 16, 12), 'crimson')],
    },
  },
};

const bundles: readonly (readonly [string, OnDemandBundleType, readonly OnDemandFileType[]])[] = [
  ['flag', 'Clipart', ['PreviewImage', 'ClipartMetadata', 'ClipartSVG']],
  ['paper', 'Background', ['PreviewImage', 'BackgroundMetadata', 'BackgroundSVG']],
  ['leaf', 'ComplexBorder', ['PreviewImage', 'ComplexBorderMetadata']],
  ['month', 'Calendarium', ['PreviewImage', 'CalendariumJSON']],
];

const photos = new DrawnPhotos();
const addressOf = (design: keyof typeof designs) =>
  `data:image/svg+xml,${encodeURIComponent(designs[design])}`;

/** Opens a document whose photos and designs can be seen. */
export function openWithPictures(document: ManualModeData): void {
  const staticResources = {
    getResourceUrl: async (id: keyof typeof designs) => addressOf(id),
    getJsonResourceContent: async (id: string) => metadata[id],
    getResourceContent: async () => monthTemplate,
    getResourceVersion: () => 1,
  };
  openDocument(document, [
    provideHttpClient(),
    provideRendering(),
    { provide: StaticResourceService, useValue: staticResources },
    { provide: VersionApi, useValue: { appVersion: new AppVersion('1.15.2') } },
    { provide: ProductMetadataRepository, useValue: { getProductDataVersion: () => '1' } },
    { provide: ImageProviders, useValue: photos, multi: true },
  ]);
  const font = sampleFont('serif');
  TestBed.inject(FontMetadataStore).update({ fonts: [font], defaultFont: font, loading: false });
  const states = bundles.map(([id, type, files]) => ({
    id,
    downloaded: true,
    originalBundle: { type, assetFileName: id, categories: [] },
    files: files.map((each) => ({ id, type: each })),
  }));
  TestBed.inject(OnDemandBundlesStore).set(states as unknown as OnDemandBundleState[]);
}

/** Sends the open document to the shop, with each picture as large as it is printed. */
export async function orderDocument(product: ProductData): Promise<ReceivedOrder> {
  const stored = await TestBed.inject(StoredManualProject).current();
  const project = JSON.parse(JSON.stringify(stored)) as PageBasedProjectModel;
  const handler = TestBed.inject(ManualModeResourceToUploadHandler);
  const resources = await handler.getAllResources(project, product);
  const pictures = resources.map(
    async (resource) => [resource.id, await pictureOf(resource, project)] as const,
  );
  return { project, designs, pictures: new Map(await Promise.all(pictures)) };
}

async function pictureOf(resource: ProjectResource, { pageResources }: PageBasedProjectModel) {
  if (isPhotoResource(resource)) return photoFile(resource);
  const place = pageResources.find(({ resourceId }) => resourceId === resource.id)?.framePlacement;
  assertDefined(place);
  const size = roundSize(scaleSize(place, PIXELS_PER_MM));
  const settings = { jpgQuality: 90 } as UploadSettings;
  const downscaler = TestBed.inject(ImageDownscaleService);
  const { data } = await downscaler.getImageContent(resource, size, settings, false);
  return createImageBitmap(new Blob([data]));
}

async function photoFile(image: PhotoResource) {
  const dimensions = { width: PX(400), height: PX(300) };
  const imagePlacement = placementForPhoto(image);
  const { imageRes } = await photos.loadThumbnail({
    image,
    dimensions,
    imagePlacement,
    filters: [],
  });
  return loadImageElement(imageRes);
}
