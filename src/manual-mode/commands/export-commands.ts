import { computed, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { UserQuery } from '@/backend/session/user-store';
import { RouteNames } from '@/core/routes';
import { ENVIRONMENT } from '@/platform/environment';
import { IconCalendarium, IconLayout, IconTemplate } from '@/ui/icons/design-icons';
import {
  ExportPredefinedPageLayoutAction,
  ExportProjectTemplateAction,
} from '../exports/export-actions';
import { command, plainCommand } from './command';

/** For those who make the designs that the shop offers to all customers. */
@Injectable({ providedIn: 'root' })
export class ExportCommands {
  private readonly permissions = inject(UserQuery).usersPermissions;
  private readonly environment = inject(ENVIRONMENT);
  private readonly router = inject(Router);

  readonly areOffered = computed(
    () => this.permissions().includes('GodMode') || !this.environment.production,
  );

  readonly exportLayout = command(ExportPredefinedPageLayoutAction, {
    icon: IconLayout,
    text: 'MANUAL_MODE.ACTION.EXPORT_PAGE_LAYOUT',
  });
  readonly exportTemplate = command(ExportProjectTemplateAction, {
    icon: IconTemplate,
    text: 'MANUAL_MODE.ACTION.EXPORT_PROJECT_TEMPLATE',
  });
  readonly designGrid = plainCommand(
    { icon: IconCalendarium, text: 'MANUAL_MODE.ACTION.OPEN_CALENDARIUM_EDITOR' },
    () => void this.router.navigate([RouteNames.ManualMode, RouteNames.ComponentGroupEditor]),
  );
}
