import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { type RouteName, RouteNames, SECTION_QUERY_PARAM } from '@/core/routes';
import { PortalService } from '@/ui/portal/portal-service';
import { CutoffAction, ImageCutoffActionDialog } from './image-cutoff-action-dialog';

/** Leads to what can be done about photos that the book has no room for. */
@Injectable({ providedIn: 'root' })
export class RoomForPhotos {
  private readonly router = inject(Router);
  private readonly portalService = inject(PortalService);

  async find(): Promise<void> {
    const action = await this.portalService.openDialog(ImageCutoffActionDialog);
    if (action === CutoffAction.ChooseStyle) {
      await this.open(RouteNames.DesignSettings, { [SECTION_QUERY_PARAM]: 'Style' });
    }
    if (action === CutoffAction.Organize) {
      await this.open(RouteNames.StructureEditor, { oldStructureEditorPosition: 'END' });
    }
  }

  private async open(screen: RouteName, queryParams: Readonly<Record<string, string>>) {
    await this.router.navigate(['/', RouteNames.Photobook, screen], { queryParams });
  }
}
