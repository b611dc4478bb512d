import type { UnknownFields } from '@/canvas/document/manual-mode-node';
import type {
  PageBasedProjectModel,
  PageResource,
  StoredPage,
} from '@/model/project/stored-project';
import type { StoredResource } from '@/model/project/stored-resources';

type FieldsOf<Stored> = Stored extends unknown ? keyof Stored : never;
/** The mappers read and write these themselves. All others are carried along as they came. */
type Known<Stored> = Readonly<Record<FieldsOf<Stored>, true>>;

const PAGE: Known<StoredPage> = {
  pageId: true,
  designRegionId: true,
  layoutRegionSetId: true,
  resources: true,
  layoutStyles: true,
};

const PAGE_RESOURCE: Known<PageResource> = {
  id: true,
  resourceId: true,
  imageTransform: true,
  imageStyle: true,
  framePlacement: true,
  frameAspectRatio: true,
  frameRotation: true,
  addOns: true,
  tags: true,
  fillsSpread: true,
  isSelected: true,
  modificationFlags: true,
  layoutObjectIdentifier: true,
};

const RESOURCE: Known<StoredResource> = {
  id: true,
  type: true,
  mimeType: true,
  url: true,
  originalFileName: true,
  photoMetadata: true,
  originalWidth: true,
  originalHeight: true,
  dateTaken: true,
  dateCreated: true,
  dateAdded: true,
  structureData: true,
  text: true,
  fontName: true,
  textColor: true,
  rotation: true,
  content: true,
  padding: true,
  bundleId: true,
  customColors: true,
  position: true,
  color: true,
  year: true,
  month: true,
  calendariumModelId: true,
  specialDaysMaxCharsPerLine: true,
  calendariumSettings: true,
  userSpecificSettings: true,
};

const PROJECT: Known<PageBasedProjectModel> = {
  id: true,
  name: true,
  type: true,
  productKey: true,
  productVariantKey: true,
  contentVersion: true,
  lastModifiedDate: true,
  modelVersion: true,
  selectedAddOns: true,
  clientVersion: true,
  designerMode: true,
  resources: true,
  warnings: true,
  fileVersions: true,
  customColors: true,
  productDataVersion: true,
  pages: true,
  pageResources: true,
  enabledFeatures: true,
  featureData: true,
  statistics: true,
};

interface NodeRecords {
  readonly page?: StoredPage;
  readonly pageResource?: PageResource;
  readonly resource?: StoredResource;
}

const KNOWN_OF_NODES = { page: PAGE, pageResource: PAGE_RESOURCE, resource: RESOURCE };

/** Adds nothing to the many nodes whose records hold nothing unknown. */
export function withUnknownFields<Node extends object>(node: Node, records: NodeRecords): Node {
  const found = Object.entries(KNOWN_OF_NODES).flatMap(([name, known]) => {
    const fields = fieldsBeside(known, records[name as keyof NodeRecords]);
    return fields ? [[name, fields] as const] : [];
  });
  if (found.length === 0) return node;
  const unknownFields: UnknownFields = Object.fromEntries(found);
  return { ...node, unknownFields };
}

export function unknownFieldsOfProject(project: PageBasedProjectModel) {
  return fieldsBeside(PROJECT, project);
}

function fieldsBeside(known: object, record: object = {}) {
  const unknown = Object.entries(record).filter(([name]) => !(name in known));
  return unknown.length === 0 ? undefined : Object.fromEntries<unknown>(unknown);
}
