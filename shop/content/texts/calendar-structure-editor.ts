import type { Texts } from './text.ts';

export const texts: Texts = {
  'CALENDAR.STRUCTURE_EDITOR.FTUS.GENERAL_DESCRIPTION': {
    de: 'Zieh Fotos in den Monat, in den sie gehören. Was du abwählst, bleibt hier, kommt aber nicht in den Kalender.',
    cs: 'Přetáhni fotky do měsíce, kam patří. Co odznačíš, zůstane tady, ale do kalendáře se nedostane.',
    sk: 'Presuň fotky do mesiaca, kam patria. Čo odznačíš, zostane tu, ale do kalendára sa nedostane.',
  },
  'CALENDAR.STRUCTURE_EDITOR.FTUS.GENERAL_TITLE': {
    de: 'Gib jedem Monat seine Fotos',
    cs: 'Dej každému měsíci jeho fotky',
    sk: 'Daj každému mesiacu jeho fotky',
  },
  'CALENDAR.STRUCTURE_EDITOR.FTUS.SIMILAR_DESCRIPTION': {
    de: 'Von ähnlichen Fotos siehst du das beste. Die Zahl sagt, wie viele es sind. Tippe auf das Foto, um ein anderes zu wählen.',
    cs: 'Z podobných fotek vidíš tu nejlepší. Číslo říká, kolik jich je. Klepni na fotku a vyber si jinou.',
    sk: 'Z podobných fotiek vidíš tú najlepšiu. Číslo hovorí, koľko ich je. Ťukni na fotku a vyber si inú.',
  },
  'CALENDAR.STRUCTURE_EDITOR.FTUS.SIMILAR_TITLE': {
    de: 'Ähnliche Fotos',
    cs: 'Podobné fotky',
    sk: 'Podobné fotky',
  },
  'STRUCTURE.CHAPTER.NOF_MAX_IMGS': {
    de: '{nof_selected_images} von höchstens {nof_images, plural, one {# Foto} other {# Fotos}}',
    cs: '{nof_selected_images} z nejvýše {nof_images, plural, one {# fotky} other {# fotek}}',
    sk: '{nof_selected_images} z najviac {nof_images, plural, one {# fotky} other {# fotiek}}',
  },
};
