import { TestBed } from '@angular/core/testing';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { AppVersion } from '@/core/app-version';
import {
  CustomDesignApi,
  type StoredCustomDesignContainer,
} from '@/core/platform-services/custom-design-api';
import { VersionApi } from '@/core/platform-services/version-api';
import { ToastService } from '@/ui/toast/toast-service';
import { UserActionRunner } from '../actions/user-action-runner';
import { bookDocument } from '../testing/documents';
import { openDocument } from '../testing/open-document';
import { newPageLayout } from '../testing/page-layouts';
import { DeleteCustomDesignAction, LoadCustomDesignsAction } from './custom-design-file-actions';
import { CustomDesignMigrationService } from './custom-design-migration-service';
import { ImportCustomDesignAction } from './import-custom-design-action';
import { ManualModeCustomDesignsQuery } from './manual-mode-custom-designs';
import { CustomDesignHost } from './testing/custom-design-host';

const event = { source: AnalyticsEventSource.SIDEBAR };
const displayMessage = vi.fn();
const layout = newPageLayout([]);
const forOtherProduct = { ...layout, productKey: 'POSTER' };
let host: CustomDesignHost;

const newContainer = (...layouts: object[]): StoredCustomDesignContainer => ({
  designs: layouts.map((each) => ({
    layout: each,
    previewFileName: '0.webp',
    usedBundlesWithVersion: {},
  })),
  clientVersion: '9.0.0',
  modelVersion: 3,
});
const file = (path: string, customDesignContainer: StoredCustomDesignContainer) => ({
  path,
  customDesignContainer,
});
const store = (path: string, container: StoredCustomDesignContainer) =>
  host.stored.set(path, { container, screenshots: new Map() });

const run = (action: new () => LoadCustomDesignsAction | ImportCustomDesignAction) =>
  TestBed.inject(UserActionRunner).run(TestBed.inject(action), event);
const entries = () => TestBed.inject(ManualModeCustomDesignsQuery).customDesignsFromAllProducts();
const paths = () => entries().map(({ path }) => path);

beforeEach(() => {
  host = new CustomDesignHost();
  displayMessage.mockClear();
  openDocument(bookDocument, [
    { provide: CustomDesignApi, useValue: host },
    { provide: VersionApi, useValue: { appVersion: new AppVersion('9.0.5') } },
    { provide: ToastService, useValue: { displayMessage } },
  ]);
});

it('reads designs of the first version, also when the device lacks what they are made of', () => {
  const clipart = { id: 'clipart', type: 'clipartProjectResource', bundleId: 'not here' };
  const layout = { ...newPageLayout([]), resources: [clipart] };
  const stored = { layout, clientVersion: '2.0.0', modelVersion: 1 };
  const migrated = TestBed.inject(CustomDesignMigrationService).bulkMigrate([file('old', stored)]);
  expect(migrated.files).toEqual([
    file('old', {
      designs: [{ layout, previewFileName: '0.webp', usedBundlesWithVersion: {} }],
      clientVersion: '9.0.5',
      modelVersion: 3,
    }),
  ]);
});

it('finds the stored designs also when one was made before, and leaves out what it cannot read', async () => {
  store('first', newContainer(layout));
  await run(LoadCustomDesignsAction);
  store('second', newContainer(layout, layout));
  store('newer model', { ...newContainer(layout), modelVersion: 4 });
  store('newer application', { ...newContainer(layout), clientVersion: '9.1.0' });
  store('no version', { ...newContainer(layout), clientVersion: '?' });
  store('damaged', newContainer({ id: 'x' }));
  await run(LoadCustomDesignsAction);
  expect(paths()).toEqual(['first', 'second', 'second']);
});

it('deletes all designs of a file', async () => {
  store('covers', newContainer(layout, layout));
  store('page', newContainer(layout));
  await run(LoadCustomDesignsAction);
  const [entry] = entries();
  const action = TestBed.inject(DeleteCustomDesignAction);
  if (entry) await TestBed.inject(UserActionRunner).run(action, event, entry);
  expect(paths()).toEqual(['page']);
  expect([...host.stored.keys()]).toEqual(['page']);
});

it('imports what is new and for the product, and tells all about the rest at once', async () => {
  host.chosen = {
    customDesignsToImport: [
      file('damaged', newContainer({})),
      file('new', newContainer(layout)),
      file('other', newContainer(forOtherProduct)),
    ],
    duplicatedDesignsToImport: [file('known', newContainer(layout))],
  };
  await run(ImportCustomDesignAction);
  expect(paths()).toEqual(['imported-new']);
  expect(displayMessage).toHaveBeenCalledExactlyOnceWith(
    'CUSTOM_DESIGNS.IMPORT.OTHER_PRODUCTS_OR_DUPLICATES CUSTOM_DESIGNS.IMPORT.ERROR',
  );
});

it('does not speak of success when the customer has chosen no files', async () => {
  await run(ImportCustomDesignAction);
  expect(displayMessage.mock.calls.flat().filter(Boolean)).toEqual([]);
});
