import { Location } from '@angular/common';
import { Component, inject } from '@angular/core';
import { DeviceBackService } from '@/core/dom/device-back';
import { InformationPage } from './information-page';
import { UserStatisticsComponent } from './user-statistics';

@Component({
  selector: 'lv-user-statistics-screen',
  imports: [InformationPage, UserStatisticsComponent],
  template: `
    <lv-information-page titleKey="USER_STATISTICS.TITLE" (back)="onNavigationBack()">
      <lv-user-statistics />
    </lv-information-page>
  `,
})
export class UserStatisticsScreenComponent {
  private readonly location = inject(Location);

  constructor() {
    inject(DeviceBackService).registerScreenCallback(() => this.onNavigationBack());
  }

  protected onNavigationBack(): void {
    this.location.back();
  }
}
