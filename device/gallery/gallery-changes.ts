import { PluginEvents } from '../plugins/plugin-events';

interface GalleryEvents {
  galleryChange: { readonly hasNewPhotos: boolean };
}

/** Tells the application that photos have come or gone, as a phone's gallery does. */
class GalleryChanges extends PluginEvents<GalleryEvents> {
  report(hasNewPhotos = false): void {
    this.emit('galleryChange', { hasNewPhotos });
  }
}

export const galleryChanges = new GalleryChanges();
