import { PluginEvents } from '../plugins/plugin-events';

interface GalleryEvents {
  galleryChange: object;
}

/** Tells the application that photos have come or gone, as a phone's gallery does. */
class GalleryChanges extends PluginEvents<GalleryEvents> {
  report(): void {
    this.emit('galleryChange', {});
  }
}

export const galleryChanges = new GalleryChanges();
