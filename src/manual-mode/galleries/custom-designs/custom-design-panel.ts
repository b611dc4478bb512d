import { Component } from '@angular/core';
import { CustomDesignGallery } from './custom-design-gallery';

/** Loads the code of the gallery only for those who can open it. */
@Component({
  selector: 'lv-custom-design-panel',
  imports: [CustomDesignGallery],
  template: `
    @defer (on immediate) {
      <lv-sidebar-custom-designs />
    }
  `,
  styles: ':host { display: contents; }',
})
export class CustomDesignPanel {}
