import type { Texts } from './text.ts';

export const texts: Texts = {
  'MANUAL_MODE.PREDEFINED_LAYOUTS_CHANGED_DIALOG.CONFIRM': {
    de: 'Verstanden',
    cs: 'Rozumím',
    sk: 'Rozumiem',
  },
  'MANUAL_MODE.PREDEFINED_LAYOUTS_CHANGED_DIALOG.INFO': {
    de: 'Seit du zuletzt hier warst, haben sich feste Teile der Seiten geändert, zum Beispiel der Platz für den Text auf dem Buchrücken. Wir haben dein Projekt angepasst. Schau es dir vor dem Bestellen noch einmal durch.',
    cs: 'Od tvé poslední návštěvy se změnily pevné části stránek, třeba místo pro text na hřbetu knihy. Projekt jsme přizpůsobili. Před objednáním si ho ještě jednou projdi.',
    sk: 'Od tvojej poslednej návštevy sa zmenili pevné časti strán, napríklad miesto pre text na chrbte knihy. Projekt sme prispôsobili. Pred objednaním si ho ešte raz prezri.',
  },
  'MANUAL_MODE.PREDEFINED_LAYOUTS_CHANGED_DIALOG.TITLE': {
    de: 'Deine Seiten wurden angepasst',
    cs: 'Tvé stránky jsme přizpůsobili',
    sk: 'Tvoje strany sme prispôsobili',
  },
  'SWITCH_TO_MANUAL_MODE_DIALOG.CHECKBOX_DESCRIPTION': {
    de: 'Vorher eine Kopie sichern',
    cs: 'Nejdřív uložit kopii',
    sk: 'Najprv uložiť kópiu',
  },
  'SWITCH_TO_MANUAL_MODE_DIALOG.CONFIRM': {
    de: 'Frei gestalten',
    cs: 'Tvořit po svém',
    sk: 'Tvoriť po svojom',
  },
  'SWITCH_TO_MANUAL_MODE_DIALOG.DENY': { de: 'Abbrechen', cs: 'Zrušit', sk: 'Zrušiť' },
  'SWITCH_TO_MANUAL_MODE_DIALOG.DESCRIPTION': {
    de: 'Alles bleibt, wie es ist, und du kannst Fotos, Texte und Hintergründe auf jeder Seite verschieben, wie du magst.',
    cs: 'Všechno zůstane, jak je, a fotky, texty i pozadí si na každé stránce posuneš, jak budeš chtít.',
    sk: 'Všetko zostane, ako je, a fotky, texty aj pozadia si na každej strane posunieš, ako budeš chcieť.',
  },
  'SWITCH_TO_MANUAL_MODE_DIALOG.TITLE': {
    de: 'Ab jetzt frei gestalten?',
    cs: 'Chceš odteď tvořit po svém?',
    sk: 'Chceš odteraz tvoriť po svojom?',
  },
  'SWITCH_TO_MANUAL_MODE_DIALOG.WARNING_DESCRIPTION': {
    de: 'Danach ordnen wir deine Fotos nicht mehr von selbst an. Mit einer Kopie behältst du auch den jetzigen Stand.',
    cs: 'Fotky pak už nebudeme rozmisťovat automaticky. S kopií ti zůstane i současná podoba.',
    sk: 'Fotky potom už nebudeme rozmiestňovať automaticky. S kópiou ti zostane aj súčasná podoba.',
  },
  'SWITCH_TO_MANUAL_MODE_DIALOG.WARNING_TITLE': {
    de: 'Es gibt keinen Weg zurück',
    cs: 'Cesta zpět nevede',
    sk: 'Cesta späť nevedie',
  },
};
