import { deviceTexts } from '../texts';

export const sheetText = deviceTexts({
  de: {
    title: 'Dieses Gerät',
    open: 'Fotos und Speicher dieses Geräts',
    close: 'Schließen',
  },
  cs: {
    title: 'Toto zařízení',
    open: 'Fotky a úložiště tohoto zařízení',
    close: 'Zavřít',
  },
  sk: {
    title: 'Toto zariadenie',
    open: 'Fotky a úložisko tohto zariadenia',
    close: 'Zavrieť',
  },
});
