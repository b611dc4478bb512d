import { HttpClient } from '@angular/common/http';
import type { EnvironmentProviders, Provider, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { CacheApi } from '@/core/platform-services/cache-api';
import { FileApi } from '@/core/platform-services/file-api';
import { NetworkConnectionApi } from '@/core/platform-services/network-connection-api';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { PowerManagementApi } from '@/core/platform-services/power-management-api';
import { ProjectApi } from '@/core/platform-services/project-api';
import { FILESYSTEM_PLUGIN } from '@/platform/files/filesystem-plugin';
import { GALLERY_PLUGIN } from '@/photos/gallery/gallery-plugin';
import { MobileFileApi } from '@/platform/files/mobile-file-api';
import { SHELL_PLATFORM } from '@/platform/native/native-plugin';
import { MobileProjectApi } from '@/platform/projects/mobile-project-api';
import { MemoryCacheApi } from '@/platform/testing/memory-cache-api';
import { MemoryFilesystem } from '@/platform/testing/memory-filesystem';
import { MortalLife, withSteps } from '@/platform/testing/mortal-life';
import type { ProductSelectionModel } from '@/products/catalogue/catalogue-model';
import type { ProductData } from '@/products/catalogue/product-data';
import { newCatalogue, newProduct, newProductData } from '@/products/testing/catalogue-fixture';
import { startProducts } from '@/products/testing/start-products';
import { ShownFonts } from '@/resources/fonts/shown-fonts';
import { PortalService } from '@/ui/portal/portal-service';
import { ToastService } from '@/ui/toast/toast-service';
import { MigrationDialogComponent } from '../opening/migration-dialog';
import { provideProjects } from '../provide-projects';
import { provideNotebook } from './notebook';

/** The products that can be had, and what the application knows of them. */
interface DesignedProducts {
  readonly products: readonly ProductData[];
  /** Where it says more than what the products are. */
  readonly catalogue?: ProductSelectionModel | undefined;
  readonly otherResources?: Readonly<Record<string, unknown>>;
  readonly providers: readonly Provider[];
}

const notebook: DesignedProducts = {
  products: [newProductData(newProduct('NOTEBOOK', {}, { type: 'book' }))],
  providers: provideNotebook(),
};

/** Answers dialogs in the order in which they are expected. */
class FakeDialogs {
  readonly isAnyOverlayOpen = () => false;
  readonly shown: string[] = [];
  private readonly answers: (readonly [Type<unknown>, () => unknown])[] = [];

  /** `answer` is asked while the dialog is open. */
  expect<Answer>(dialog: Type<{ close(answer: Answer): void }>, answer: () => Answer): void {
    this.answers.push([dialog, answer]);
  }

  async openDialog(dialog: Type<unknown>, input?: { waitFor?: () => Promise<unknown> }) {
    if (input?.waitFor) return input.waitFor();
    if (dialog === MigrationDialogComponent) return input;
    this.shown.push(dialog.name);
    const [expected, answer] = this.answers.shift() ?? [];
    expect(dialog).toBe(expected);
    return answer?.();
  }

  async awaitDialogsEmpty(): Promise<void> {}
}

/** What is stored outlives the application, which can be killed at any step it takes. */
export class ProjectDevice {
  readonly filesystem = new MemoryFilesystem();
  readonly cache = new MemoryCacheApi();
  readonly dialogs = new FakeDialogs();
  readonly toasts: string[] = [];
  private life = new MortalLife();

  constructor(private readonly designed = notebook) {}

  /** Starts the application anew from what is stored. */
  async start(...providers: readonly (Provider | EnvironmentProviders)[]): Promise<void> {
    this.life = new MortalLife();
    const { step } = this.life;
    const displayMessage = (message: string) => void this.toasts.push(message);
    const toasts = { displayMessage, translateAndDisplayMessage: displayMessage };
    TestBed.resetTestingModule();
    const { products, catalogue = newCatalogue({ products }), otherResources } = this.designed;
    await startProducts({
      catalogue,
      productData: products,
      otherResources,
      providers: [
        provideProjects(),
        ...this.designed.providers,
        { provide: CacheApi, useValue: withSteps(this.cache, step) },
        { provide: FILESYSTEM_PLUGIN, useValue: withSteps(this.filesystem, step) },
        { provide: SHELL_PLATFORM, useValue: 'android' },
        { provide: ProjectApi, useExisting: MobileProjectApi },
        {
          provide: PlatformInformationService,
          useValue: { isDesktopNative: () => false, isWeb: () => false },
        },
        { provide: FileApi, useExisting: MobileFileApi },
        { provide: HttpClient, useValue: {} },
        { provide: NetworkConnectionApi, useValue: { hasInternetConnection: () => false } },
        { provide: PowerManagementApi, useValue: {} },
        { provide: GALLERY_PLUGIN, useValue: { getAlbums: async () => ({ albums: [] }) } },
        { provide: PortalService, useValue: this.dialogs },
        { provide: ShownFonts, useValue: { require: async () => true } },
        { provide: ToastService, useValue: toasts },
        ...providers,
      ],
    });
    TestBed.inject(TranslateService).setTranslation('de', {
      'PROJECTS.DUPLICATE.NAME': 'Copy of {{name}}',
    });
    TestBed.inject(TranslateService).use('de');
  }

  /** Answers false when the application has died before the end. */
  run(work: () => Promise<unknown>, stepsToLive = Infinity): Promise<boolean> {
    this.life.remainingSteps = stepsToLive;
    return Promise.race([this.life.end.then(() => false), work().then(() => true)]);
  }

  fillDisk(): () => void {
    const full = vi
      .spyOn(this.filesystem, 'writeFile')
      .mockRejectedValue({ code: 'NO_DISK_SPACE' });
    return () => full.mockRestore();
  }
}
