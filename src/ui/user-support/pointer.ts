import { Component } from '@angular/core';

/** A hand-drawn arrow with a text beside it, arranged by the side that the popup takes. */
@Component({
  selector: 'lv-ftus-pointer',
  template: `
    <img
      class="arrow"
      src="assets/user-support/arrow_to_left.png"
      width="40"
      alt=""
      data-popup-arrow="8"
    />
    <div class="text"><ng-content /></div>
  `,
  styleUrl: './pointer.css',
})
export class FtusPointer {}
