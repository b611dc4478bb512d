import { Component, inject, type Type } from '@angular/core';
import { RouterOutlet, type Routes } from '@angular/router';
import { RouteNames } from '@/core/routes';
import { AnalysisRoad } from './analysis-road';
import { DesignSettingsTopAnalysisProgressComponent } from './design-settings-top-analysis-progress';
import { NativeImageAnalysisForegroundDetailsComponent } from './foreground-details';
import { ANALYSIS_SIDEBAR, NativeImageAnalysisComponent } from './image-analysis';

/** What lies above the analysis, and is shown beside it or meanwhile. */
interface AnalysisSurroundings {
  /** Takes the input `sidebarMode`. */
  readonly sidebar: Type<unknown>;
  /** The design settings of each product that has some, under the route of the product. */
  readonly designSettings: Routes;
}

/** Lives as long as the analysis, whichever of its screens is open. */
@Component({
  selector: 'lv-image-analysis-road',
  imports: [RouterOutlet],
  template: '<router-outlet />',
  providers: [AnalysisRoad],
})
class ImageAnalysisRoadComponent {
  constructor() {
    void inject(AnalysisRoad).analyze();
  }
}

export function imageAnalysisRoutes({ sidebar, designSettings }: AnalysisSurroundings): Routes {
  return [
    {
      path: '',
      component: ImageAnalysisRoadComponent,
      providers: [{ provide: ANALYSIS_SIDEBAR, useValue: sidebar }],
      children: [
        { path: '', pathMatch: 'full', component: NativeImageAnalysisComponent },
        {
          path: RouteNames.ImageAnalysisForegroundDetails,
          component: NativeImageAnalysisForegroundDetailsComponent,
        },
        {
          path: RouteNames.DesignSettings,
          component: DesignSettingsTopAnalysisProgressComponent,
          children: [...designSettings, { path: '**', redirectTo: `/${RouteNames.ImageAnalysis}` }],
        },
      ],
    },
  ];
}
