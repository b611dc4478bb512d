import { deviceTexts } from '../texts';

export const shellText = deviceTexts({
  de: {
    openPage: 'Noch ein Klick',
    blocked:
      'Die nächste Seite öffnet sich in einem eigenen Fenster. Dein Browser braucht dafür noch einen Klick von dir.',
    open: 'Seite öffnen',
  },
  cs: {
    openPage: 'Ještě jedno kliknutí',
    blocked: 'Další stránka se otevře v novém okně. Prohlížeč k tomu potřebuje tvoje kliknutí.',
    open: 'Otevřít stránku',
  },
  sk: {
    openPage: 'Ešte jedno kliknutie',
    blocked: 'Ďalšia stránka sa otvorí v novom okne. Prehliadač na to potrebuje tvoje kliknutie.',
    open: 'Otvoriť stránku',
  },
});
