import type { Texts } from './text.ts';

/** What a freely designed project loses when its product does not allow it any more. */
export const texts: Texts = {
  'FEATURES.BACKGROUND.FEATURE_REMOVED_DIALOG_TEXT': {
    de: 'Farbige Hintergründe gibt es für dieses Produkt nicht mehr. Deine Seiten werden weiß.',
    cs: 'Barevná pozadí už u tohoto produktu nejsou. Stránky budou bílé.',
    sk: 'Farebné pozadia už pri tomto produkte nie sú. Strany budú biele.',
  },
  'FEATURES.BACKGROUND_RESOURCE_PNG.FEATURE_REMOVED_DIALOG_TEXT': {
    de: 'Einige Hintergrundbilder gibt es für dieses Produkt nicht mehr. Wir nehmen sie von deinen Seiten.',
    cs: 'Některé obrázky na pozadí už u tohoto produktu nejsou. Odebereme je ze stránek.',
    sk: 'Niektoré obrázky na pozadí už pri tomto produkte nie sú. Odoberieme ich zo strán.',
  },
  'FEATURES.BACKGROUND_RESOURCE_SVG.FEATURE_REMOVED_DIALOG_TEXT': {
    de: 'Gemusterte Hintergründe gibt es für dieses Produkt nicht mehr. Wir nehmen sie von deinen Seiten.',
    cs: 'Vzorovaná pozadí už u tohoto produktu nejsou. Odebereme je ze stránek.',
    sk: 'Vzorované pozadia už pri tomto produkte nie sú. Odoberieme ich zo strán.',
  },
  'FEATURES.BACKGROUND_RESOURCE_USER_PHOTO.FEATURE_REMOVED_DIALOG_TEXT': {
    de: 'Fotos können hier kein Hintergrund mehr sein. Sie bleiben auf ihren Seiten, als ganz normale Fotos.',
    cs: 'Fotky tu už nemůžou být na pozadí. Na stránkách zůstanou jako obyčejné fotky.',
    sk: 'Fotky tu už nemôžu byť na pozadí. Na stranách zostanú ako obyčajné fotky.',
  },
  'FEATURES.BORDERS.FEATURE_REMOVED_DIALOG_TEXT': {
    de: 'Manche Rahmen gibt es für dieses Produkt nicht mehr. Deine Fotos bleiben, nur ohne diese Rahmen.',
    cs: 'Některé rámečky už u tohoto produktu nejsou. Fotky zůstanou, jen bez nich.',
    sk: 'Niektoré rámčeky už pri tomto produkte nie sú. Fotky zostanú, len bez nich.',
  },
  'FEATURES.CALENDARIUM.FEATURE_REMOVED_DIALOG_TEXT': {
    de: 'Kalendarien gibt es für dieses Produkt nicht mehr. Wir nehmen sie von deinen Seiten.',
    cs: 'Kalendária už u tohoto produktu nejsou. Odebereme je ze stránek.',
    sk: 'Kalendáriá už pri tomto produkte nie sú. Odoberieme ich zo strán.',
  },
  'FEATURES.CLIPART.FEATURE_REMOVED_DIALOG_TEXT': {
    de: 'Sticker gibt es für dieses Produkt nicht mehr. Wir nehmen sie von deinen Seiten.',
    cs: 'Samolepky už u tohoto produktu nejsou. Odebereme je ze stránek.',
    sk: 'Nálepky už pri tomto produkte nie sú. Odoberieme ich zo strán.',
  },
  'FEATURES.GENERAL_FEATURE_REMOVED_DIALOG.CANCEL': {
    de: 'Nichts ändern',
    cs: 'Nic neměnit',
    sk: 'Nič nemeniť',
  },
  'FEATURES.GENERAL_FEATURE_REMOVED_DIALOG.CONFIRM': {
    de: 'So weitermachen',
    cs: 'Pokračovat takto',
    sk: 'Pokračovať takto',
  },
  'FEATURES.GENERAL_FEATURE_REMOVED_DIALOG.TITLE': {
    de: 'Etwas geht hier nicht mehr',
    cs: 'Něco už tu nejde',
    sk: 'Niečo tu už nejde',
  },
  'FEATURES.RAISE_PRINT.TEXT.FEATURE_REMOVED_DIALOG_TEXT': {
    de: 'Reliefdruck gibt es für dieses Produkt nicht mehr. Deine Texte bleiben, sie werden normal gedruckt.',
    cs: 'Reliéfní tisk už u tohoto produktu není. Texty zůstanou a vytisknou se obyčejně.',
    sk: 'Reliéfna tlač už pri tomto produkte nie je. Texty zostanú a vytlačia sa obyčajne.',
  },
  'FEATURES.TEXT.FEATURE_REMOVED_DIALOG_TEXT': {
    de: 'Texte gibt es für dieses Produkt nicht mehr. Wir nehmen sie von deinen Seiten.',
    cs: 'Texty už u tohoto produktu nejsou. Odebereme je ze stránek.',
    sk: 'Texty už pri tomto produkte nie sú. Odoberieme ich zo strán.',
  },
};
