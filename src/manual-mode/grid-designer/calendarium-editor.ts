import { Component, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { type CanvasConfig, ManualModeCanvasComponent } from '@/canvas/scene/manual-mode-canvas';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { VersionApi } from '@/core/platform-services/version-api';
import { RouteNames } from '@/core/routes';
import { assertDefined } from '@/core/util/assertions';
import { downloadBlob } from '@/core/util/blobs';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { ProductGroupRepository } from '@/products/catalogue/product-group-repository';
import { CalendariumDynamicTextFieldGeneratorType } from '@/rendering/calendar-grids/calendarium-v2-configuration';
import { Select, SelectOption } from '@/ui/controls/choices/select';
import { Switch } from '@/ui/controls/choices/switch';
import { DatePicker } from '@/ui/controls/dates/date-picker';
import { NavbarDesktopBack } from '@/ui/navigation/navbar-desktop-back';
import { PortalService } from '@/ui/portal/portal-service';
import { ToastService } from '@/ui/toast/toast-service';
import { CommandButton } from '../commands/command-button';
import { listenTo } from '../commands/shortcuts';
import { gridComponents } from './canvas/grid-components';
import { gridTools, SHORTCUT_SCOPE } from './canvas/grid-tools';
import { GridActions } from './commands/grid-actions';
import { GridCommands } from './commands/grid-commands';
import { packGrid, unpackGrid } from './export/grid-container';
import { GridScreenshot } from './export/grid-screenshot';
import { warningsOf } from './export/grid-warnings';
import { GridWarningsDialog } from './export/grid-warnings-dialog';
import { ComponentGroupEditorQuery } from './model/component-group-editor-query';
import { ComponentGroupEditorPersistor } from './model/component-group-editor-store';
import { GRID_PAGE_ID, type GridNode } from './model/grid-nodes';
import { withProduct } from './model/grid-page';
import { DynamicTextSettings } from './settings/dynamic-text-settings';
import { GridPositionSettings } from './settings/grid-position-settings';
import { GridRectSettings } from './settings/grid-rect-settings';
import { GridTextSettings } from './settings/grid-text-settings';

/** Where the designers of the house make the grids that customers choose for their calendars. */
@Component({
  selector: 'lv-calendarium-editor',
  imports: [
    CommandButton,
    DatePicker,
    DynamicTextSettings,
    GridPositionSettings,
    GridRectSettings,
    GridTextSettings,
    ManualModeCanvasComponent,
    NavbarDesktopBack,
    Select,
    SelectOption,
    Switch,
    TranslatePipe,
  ],
  templateUrl: './calendarium-editor.html',
  styleUrl: './calendarium-editor.css',
})
@NamedLogger('CalendariumEditor')
export class CalendariumEditor {
  private readonly persistor = inject(ComponentGroupEditorPersistor);
  private readonly products = inject(ProductDataRepository);
  private readonly productGroups = inject(ProductGroupRepository);
  private readonly screenshot = inject(GridScreenshot);
  private readonly versionApi = inject(VersionApi);
  private readonly portalService = inject(PortalService);
  private readonly toastService = inject(ToastService);
  private readonly router = inject(Router);
  private readonly logger = inject(Logger);

  protected readonly query = inject(ComponentGroupEditorQuery);
  protected readonly actions = inject(GridActions);
  protected readonly commands = inject(GridCommands);
  protected readonly GeneratorType = CalendariumDynamicTextFieldGeneratorType;
  protected readonly pageId = GRID_PAGE_ID;
  protected readonly config: CanvasConfig = { components: gridComponents, tools: gridTools };
  protected readonly invalidCalendariumPreviewDate = signal(false);
  protected readonly availableProducts = new Set(
    ['CALENDARS_CAL', 'CALENDARS_ECAL'].flatMap(
      (id) => this.productGroups.getProductGroupOptional(id)?.products ?? [],
    ),
  );

  constructor() {
    listenTo(SHORTCUT_SCOPE, this.commands.byKey);
  }

  protected async leave(): Promise<void> {
    await this.router.navigate([RouteNames.ManualMode]);
  }

  protected async updateProduct(productKey: string): Promise<void> {
    const previous = this.query.selectedProduct();
    const product = await this.products.getProduct(productKey);
    this.persistor.setState(withProduct(this.query.state(), product, previous));
  }

  protected togglePreviewMode(): void {
    this.persistor.togglePreviewMode();
  }

  /** Without a date that can be read, the month before goes on being shown. */
  protected setCalendariumPreviewDate(date: Date | undefined): void {
    this.invalidCalendariumPreviewDate.set(!date);
    if (date) this.persistor.setCalendariumPreviewDate(date);
  }

  protected select(nodes: readonly GridNode[]): void {
    this.persistor.setSelection(nodes.map(({ id }) => id));
  }

  protected async export(): Promise<void> {
    if (!(await this.confirmWarnings())) return;
    const model = this.query.apiModel();
    const page = this.query.nodes().get(GRID_PAGE_ID);
    assertDefined(page);
    const minVersion = this.versionApi.appVersion.toMajorMinorString();
    const screenshot = await this.screenshot.take(model, page);
    const container = await packGrid({ model, minVersion, screenshot });
    downloadBlob(container, `${model.productKey}_Kalendarium.zip`);
  }

  protected async import(input: HTMLInputElement): Promise<void> {
    const [file, ...others] = input.files ?? [];
    if (!file || others.length > 0) return;
    try {
      await this.actions.importModel(await unpackGrid(file));
    } catch (error) {
      this.logger.warn(this, 'The file holds no grid', error);
      this.toastService.displayMessage('Die Datei enthält kein Kalendarium.');
    } finally {
      // Else the same file could not be chosen again.
      input.value = '';
    }
  }

  private async confirmWarnings(): Promise<boolean> {
    const warnings = warningsOf(this.query.dynamicTextNodes().map(({ custom }) => custom.settings));
    const tooSmallNodes = this.query.tooSmallNodes();
    if (warnings.length + tooSmallNodes.length === 0) return true;
    const answer = await this.portalService.openDialog(GridWarningsDialog, {
      warnings,
      tooSmallNodes: tooSmallNodes.length,
    });
    if (answer === 'select-small-nodes') this.select(tooSmallNodes);
    return answer === 'export';
  }
}
