import { deviceTexts } from '../texts';

export const shellText = deviceTexts({
  de: {
    openPage: 'Ein Klick noch',
    blocked:
      'Die nächste Seite öffnet sich in einem eigenen Fenster. Dein Browser wartet dafür auf dich.',
    open: 'Seite öffnen',
  },
  cs: {
    openPage: 'Ještě jedno kliknutí',
    blocked: 'Další stránka se otevře ve vlastním okně. Prohlížeč na to čeká na tebe.',
    open: 'Otevřít stránku',
  },
  sk: {
    openPage: 'Ešte jedno kliknutie',
    blocked: 'Ďalšia stránka sa otvorí vo vlastnom okne. Prehliadač na to čaká na teba.',
    open: 'Otvoriť stránku',
  },
});
