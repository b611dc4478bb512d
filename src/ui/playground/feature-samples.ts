import { Component, signal } from '@angular/core';
import { PreselectionDialog } from '../controls/bottom-bars/preselection-dialog';
import { ShoppingCartButton } from '../controls/buttons/shopping-cart-button';
import { SelectableTile } from '../controls/choices/selectable-tile';
import { RaisedPrintIndicator } from '../controls/labels/raised-print-indicator';
import { SidebarListElement } from '../controls/lists/sidebar-list-element';
import { PhotoSortOrder } from '../gallery-bar/gallery-settings';
import type { FilteringSettings, SortingSettings } from '../gallery-bar/gallery-settings';
import { PhotoGalleryInteractionBar } from '../gallery-bar/photo-gallery-interaction-bar';
import { OverviewBottomNavigation } from '../navigation/overview-bottom-navigation';

@Component({
  selector: 'lv-feature-samples',
  imports: [
    OverviewBottomNavigation,
    PhotoGalleryInteractionBar,
    PreselectionDialog,
    RaisedPrintIndicator,
    SelectableTile,
    ShoppingCartButton,
    SidebarListElement,
  ],
  templateUrl: './feature-samples.html',
  styleUrl: './samples.css',
})
export class FeatureSamples {
  protected readonly tile = signal(0);
  protected readonly orders = [
    PhotoSortOrder.NAME,
    PhotoSortOrder.CREATION_DATE,
    PhotoSortOrder.ADDED_DATE,
  ];
  protected readonly sorting = signal<SortingSettings>({
    order: PhotoSortOrder.NAME,
    ascending: true,
  });
  protected readonly filtering = signal<FilteringSettings>({
    showAlreadyUsedImages: true,
    showNotUsedImages: true,
    showMultiUsedImages: true,
    showSubFoldersSetting: true,
    showSubFolders: true,
    showFileNames: false,
    fileNameFilter: '',
  });
}
