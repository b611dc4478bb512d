import type { Texts } from './text.ts';

/** Moving a project to another format. */
export const texts: Texts = {
  'CHANGE_FORMAT.CHOOSE_TARGET_FORMAT': {
    de: 'Welches Format soll es werden?',
    cs: 'Jaký formát to má být?',
    sk: 'Aký formát to má byť?',
  },
  'CHANGE_FORMAT.CURRENT_FORMAT_IS': {
    de: 'Jetziges Format',
    cs: 'Současný formát',
    sk: 'Súčasný formát',
  },
  'CHANGE_FORMAT.FTUS.DESCRIPTION': {
    de: 'Im neuen Format ordnen wir deine Fotos neu an. Dein jetziges Projekt speichern wir vorher.',
    cs: 'V novém formátu fotky uspořádáme znovu. Současný projekt předtím uložíme.',
    sk: 'V novom formáte fotky usporiadame nanovo. Súčasný projekt predtým uložíme.',
  },
  'CHANGE_FORMAT.NO_OTHER_FORMATS_AVAILABLE': {
    de: 'In andere Formate kann dieses Projekt nicht wechseln.',
    cs: 'Do jiných formátů tenhle projekt převést nejde.',
    sk: 'Do iných formátov sa tento projekt previesť nedá.',
  },
  'CHANGE_FORMAT.TITLE': { de: 'Format ändern', cs: 'Změnit formát', sk: 'Zmeniť formát' },
};
