import type { Routes } from '@angular/router';
import { LicenseDetailsComponent } from './license-details';
import { LicenseInformationComponent } from './license-information';

export const licenseRoutes: Routes = [
  { path: '', component: LicenseInformationComponent },
  { path: ':id', component: LicenseDetailsComponent },
];
