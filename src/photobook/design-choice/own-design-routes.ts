import { customDesignRoutes } from '@/projects/design-settings/design-routes';
import { CustomColorsComponent } from './custom-colors';

/** The same for the book and its chapters. */
export const ownDesignRoutes = customDesignRoutes({
  styleTexts: {
    title: 'STYLES.MY_STYLE.TITLE',
    description: 'STYLES.MY_STYLE.DESCRIPTION',
    headings: {
      font: 'FONTS.NAME',
      picturesPerPage: 'LAYOUT.NOF_IMGS_PER_PAGE.NAME',
      spaceBetweenImages: 'LAYOUT.SPACE_BETW_IMGS.NAME',
      borderThickness: 'IMAGE_DESIGN.FRAME.NAME',
    },
  },
  colors: CustomColorsComponent,
});
