import { Component } from '@angular/core';
import { LatePart } from '@/ui/late-part/late-part';

/** Loads the code of the gallery only for those who can open it. */
@Component({
  selector: 'lv-custom-design-panel',
  imports: [LatePart],
  template: '<lv-late-part [load]="loadGallery" />',
  styles: ':host { display: contents; }',
})
export class CustomDesignPanel {
  protected readonly loadGallery = async () =>
    (await import('./custom-design-gallery')).CustomDesignGallery;
}
