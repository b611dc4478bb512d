import { Component } from '@angular/core';
import { InformationPage } from './information-page';
import { InformationScreen } from './information-screen';
import { UserStatisticsComponent } from './user-statistics';

@Component({
  selector: 'lv-user-statistics-screen',
  imports: [InformationPage, UserStatisticsComponent],
  template: `
    <lv-information-page titleKey="USER_STATISTICS.TITLE" (back)="close()">
      <lv-user-statistics />
    </lv-information-page>
  `,
})
export class UserStatisticsScreenComponent extends InformationScreen {}
