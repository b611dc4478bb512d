import type { Routes } from '@angular/router';

export const structureEditorRoutes: Routes = [{ path: '', children: [] }];
