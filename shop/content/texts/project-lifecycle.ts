import type { Texts } from './text.ts';

/** Saving, opening and bringing projects up to date. */
export const texts: Texts = {
  'ADDONS.DISABLED.CANCEL': { de: 'Nicht öffnen', cs: 'Neotvírat', sk: 'Neotvárať' },
  'ADDONS.DISABLED.DESCRIPTION': {
    de: 'Ohne diese Extras kannst du dein Projekt weitergestalten:',
    cs: 'Bez těchto doplňků můžeš v projektu pokračovat:',
    sk: 'Bez týchto doplnkov môžeš v projekte pokračovať:',
  },
  'ADDONS.DISABLED.OK': {
    de: 'Ohne Extras öffnen',
    cs: 'Otevřít bez nich',
    sk: 'Otvoriť bez nich',
  },
  'ADDONS.DISABLED.TITLE': {
    de: 'Ein paar Extras gibt es nicht mehr',
    cs: 'Některé doplňky už nenabízíme',
    sk: 'Niektoré doplnky už neponúkame',
  },
  'CLOUD.DIALOG.NAME.ERROR.ALREADY_USED': {
    de: 'So heißt schon ein anderes deiner Projekte.',
    cs: 'Tak už se jmenuje jiný tvůj projekt.',
    sk: 'Tak sa už volá iný tvoj projekt.',
  },
  'CLOUD.DIALOG.NAME.ERROR.EMPTY': {
    de: 'Gib deinem Projekt einen Namen.',
    cs: 'Dej projektu název.',
    sk: 'Daj projektu názov.',
  },
  'CLOUD.DIALOG.NAME.INFO.NATIVE.TEXT1': {
    de: 'Dein Projekt liegt dann sicher in deinem Konto.',
    cs: 'Projekt bude bezpečně uložený ve tvém účtu.',
    sk: 'Projekt bude bezpečne uložený v tvojom účte.',
  },
  'CLOUD.DIALOG.NAME.INFO.NATIVE.TEXT2': {
    de: 'Du kannst auf jedem Gerät weitergestalten.',
    cs: 'Pokračovat můžeš na kterémkoli zařízení.',
    sk: 'Pokračovať môžeš na ktoromkoľvek zariadení.',
  },
  'CLOUD.DIALOG.NAME.INFO.NATIVE.TEXT3': {
    de: 'Beim ersten Mal laden wir deine Fotos hoch. Das kann ein paar Minuten dauern.',
    cs: 'Napoprvé nahrajeme tvoje fotky. Může to pár minut trvat.',
    sk: 'Prvýkrát nahráme tvoje fotky. Môže to pár minút trvať.',
  },
  'CLOUD.DIALOG.NAME.INFO.NATIVE.TEXT4': {
    de: 'In der Projektliste siehst du, wie lange wir es aufheben.',
    cs: 'V seznamu projektů uvidíš, jak dlouho ho uchováme.',
    sk: 'V zozname projektov uvidíš, ako dlho ho uchováme.',
  },
  'CLOUD.DIALOG.NAME.INFO.NATIVE.TEXT5': {
    de: 'Dort kannst du die Zeit auch verlängern.',
    cs: 'Tam můžeš tu dobu i prodloužit.',
    sk: 'Tam môžeš tento čas aj predĺžiť.',
  },
  'CLOUD.DIALOG.NAME.LABEL': { de: 'Projektname', cs: 'Název projektu', sk: 'Názov projektu' },
  'CLOUD.DIALOG.NAME.TITLE': {
    de: 'In der Cloud speichern',
    cs: 'Uložit do cloudu',
    sk: 'Uložiť do cloudu',
  },
  'DASHBOARD.ZERO_PROJECTS_NOTE.BUTTON_TEXT': {
    de: 'Produkte ansehen',
    cs: 'Prohlédnout produkty',
    sk: 'Pozrieť produkty',
  },
  'DASHBOARD.ZERO_PROJECTS_NOTE.TEXT': {
    de: 'Such dir etwas Schönes aus. Was du speicherst, findest du hier wieder.',
    cs: 'Vyber si něco hezkého. Co uložíš, najdeš tady.',
    sk: 'Vyber si niečo pekné. Čo uložíš, nájdeš tu.',
  },
  'DASHBOARD.ZERO_PROJECTS_NOTE.TITLE': {
    de: 'Noch keine Projekte',
    cs: 'Zatím žádné projekty',
    sk: 'Zatiaľ žiadne projekty',
  },
  'MIGRATION.144-TO-146.EXIF-ROTATION.ANDROID10.DESCRIPTION': {
    de: 'Dein Telefon hat manche Fotos früher anders gedreht angezeigt. Schau die Seiten kurz durch und rück zurecht, was schief liegt.',
    cs: 'Telefon dřív některé fotky zobrazoval jinak otočené. Projdi si stránky a srovnej, co neleží správně.',
    sk: 'Telefón kedysi niektoré fotky zobrazoval inak otočené. Prejdi si strany a narovnaj, čo neleží správne.',
  },
  'MIGRATION.144-TO-146.EXIF-ROTATION.ANDROID10.TITLE': {
    de: 'Liegen deine Fotos noch richtig?',
    cs: 'Leží tvoje fotky pořád správně?',
    sk: 'Ležia tvoje fotky stále správne?',
  },
  'PROJECTS.AUTOSAVE.FAILED': {
    de: 'Gerade können wir nicht automatisch sichern. Speichere dein Projekt lieber selbst.',
    cs: 'Automatické ukládání teď nefunguje. Ulož si projekt raději ručně.',
    sk: 'Automatické ukladanie teraz nefunguje. Ulož si projekt radšej ručne.',
  },
  'PROJECTS.AUTOSAVE.KEPT': {
    de: '„{name}“ liegt jetzt bei deinen gespeicherten Projekten.',
    cs: '„{name}“ teď najdeš mezi uloženými projekty.',
    sk: '„{name}“ teraz nájdeš medzi uloženými projektmi.',
  },
  'PROJECTS.AUTOSAVE.NO_DISK_SPACE': {
    de: 'Auf deinem Gerät ist kein Platz mehr. Mach etwas frei, damit wir dein Projekt weiter sichern können.',
    cs: 'V zařízení už není místo. Uvolni ho, ať můžeme projekt dál ukládat.',
    sk: 'V zariadení už nie je miesto. Uvoľni ho, aby sme mohli projekt ďalej ukladať.',
  },
  'PROJECTS.DUPLICATE.NAME': {
    de: 'Kopie von {name}',
    cs: 'Kopie – {name}',
    sk: 'Kópia – {name}',
  },
  'PROJECTS.MIGRATION.1_12_TO_1_13.TEXT': {
    de: 'In diesem Projekt steckt eine Schrift von deinem Computer. Solche Schriften können wir nicht mehr drucken. Such für diese Texte bitte eine von unseren aus.',
    cs: 'V projektu je písmo z tvého počítače. Taková písma už neumíme vytisknout. Vyber prosím pro tyhle texty některé z našich.',
    sk: 'V projekte je písmo z tvojho počítača. Také písma už nevieme vytlačiť. Vyber, prosím, pre tieto texty niektoré z našich.',
  },
  'PROJECTS.MIGRATION.1_12_TO_1_13.TITLE': {
    de: 'Eine Schrift gibt es nicht mehr',
    cs: 'Jedno písmo už není k dispozici',
    sk: 'Jedno písmo už nie je k dispozícii',
  },
  'PROJECTS.MIGRATION.1_14_1_TO_1_15_0.CONFIRM': {
    de: 'Alles klar',
    cs: 'Rozumím',
    sk: 'Rozumiem',
  },
  'PROJECTS.MIGRATION.1_14_1_TO_1_15_0.TEXT': {
    de: 'Der Abstand zwischen den Zeilen wird jetzt genauer berechnet. Schau vor dem Bestellen kurz nach, ob alle Texte gut in ihren Rahmen sitzen.',
    cs: 'Vzdálenost mezi řádky teď počítáme přesněji. Než objednáš, podívej se, jestli všechny texty dobře sedí ve svých rámečcích.',
    sk: 'Vzdialenosť medzi riadkami teraz počítame presnejšie. Skôr než objednáš, pozri sa, či všetky texty dobre sedia vo svojich rámčekoch.',
  },
  'PROJECTS.MIGRATION.1_14_1_TO_1_15_0.TITLE': {
    de: 'Wirf einen Blick auf deine Texte',
    cs: 'Mrkni na svoje texty',
    sk: 'Pozri sa na svoje texty',
  },
  'PROJECTS.MIGRATION.DESCRIPTION': {
    de: 'Es stammt aus einer älteren Version. Gleich kannst du weitergestalten.',
    cs: 'Pochází ze starší verze. Za chvilku můžeš pokračovat.',
    sk: 'Pochádza zo staršej verzie. O chvíľu môžeš pokračovať.',
  },
  'PROJECTS.MIGRATION.TITLE': {
    de: 'Dein Projekt wird aufgefrischt',
    cs: 'Osvěžujeme tvůj projekt',
    sk: 'Osviežujeme tvoj projekt',
  },
  'PROJECTS.MIGRATION.UNKNOWN_ERROR.INFO': {
    de: 'Wir konnten es nicht auf den neuesten Stand bringen. Gespeichert ist es nach wie vor, versuch es später noch einmal.',
    cs: 'Nepodařilo se ho převést na novou verzi. Uložený zůstal beze změny, zkus to později znovu.',
    sk: 'Nepodarilo sa ho previesť na novú verziu. Uložený zostal bezo zmeny, skús to neskôr znova.',
  },
  'PROJECTS.MIGRATION.UNKNOWN_ERROR.TITLE': {
    de: 'Das Projekt ließ sich nicht öffnen',
    cs: 'Projekt se nepodařilo otevřít',
    sk: 'Projekt sa nepodarilo otvoriť',
  },
  'PROJECTS.PRINT_FORMAT_MISSING.INFO': {
    de: '{count, plural, one {Ein bestelltes Foto hat} other {# bestellte Fotos haben}} ein Format, das wir nicht mehr anbieten. Wir drucken {count, plural, one {es} other {sie}} als „{product}“. Der Preis kann sich dadurch ändern.',
    cs: '{count, plural, one {Jedna objednaná fotka má} few {# objednané fotky mají} other {# objednaných fotek má}} formát, který už nenabízíme. Vytiskneme {count, plural, one {ji} few {je} other {je}} jako „{product}“. Cena se tím může změnit.',
    sk: '{count, plural, one {Jedna objednaná fotka má} few {# objednané fotky majú} other {# objednaných fotiek má}} formát, ktorý už neponúkame. Vytlačíme {count, plural, one {ju} few {ich} other {ich}} ako „{product}“. Cena sa tým môže zmeniť.',
  },
  'PROJECTS.PRINT_FORMAT_MISSING.TITLE': {
    de: 'Ein Format gibt es nicht mehr',
    cs: 'Jeden formát už nenabízíme',
    sk: 'Jeden formát už neponúkame',
  },
  'PROJECTS.PRODUCT_TEMPORARILY_NOT_AVAILABLE.INFO': {
    de: 'Das Produkt dazu ist gerade nicht lieferbar. Dein Projekt bleibt gespeichert, schau bald wieder vorbei.',
    cs: 'Produkt k němu momentálně není k dispozici. Projekt zůstává uložený, zkus to brzy znovu.',
    sk: 'Produkt k nemu momentálne nie je k dispozícii. Projekt zostáva uložený, skús to čoskoro znova.',
  },
  'PROJECTS.PRODUCT_TEMPORARILY_NOT_AVAILABLE.TITLE': {
    de: 'Gerade nicht lieferbar',
    cs: 'Momentálně není k dispozici',
    sk: 'Momentálne nie je k dispozícii',
  },
  'PROJECTS.SAVE.DEVICE_HINT': {
    de: 'Dein Browser löscht, was hier liegt, wenn du sieben Tage lang nicht bei Velmora vorbeischaust. Länger bleibt dein Projekt in der Cloud. Oder du öffnest die Lasche am linken Rand und wählst „Projekte sichern“.',
    cs: 'Když se ve Velmoře sedm dní neukážeš, prohlížeč smaže všechno, co je tu uložené. Déle vydrží v cloudu. Nebo otevři záložku na levém okraji a vyber „Zálohovat projekty“.',
    sk: 'Keď sa vo Velmore sedem dní neukážeš, prehliadač zmaže všetko, čo je tu uložené. Dlhšie vydrží v cloude. Alebo otvor záložku na ľavom okraji a vyber „Zálohovať projekty“.',
  },
  'PROJECTS.SAVE.DONE': {
    de: 'Dein Projekt ist gespeichert.',
    cs: 'Projekt je uložený.',
    sk: 'Projekt je uložený.',
  },
  'PROJECTS.SAVE.TITLE': {
    de: 'Wie soll dein Projekt heißen?',
    cs: 'Jak se má projekt jmenovat?',
    sk: 'Ako sa má projekt volať?',
  },
  'PROJECTS.SAVE_REMINDER.NOTE': {
    de: 'Zwischendurch sichern wir deine Arbeit auf diesem Gerät. Gespeicherte Projekte findest du jederzeit in der Liste wieder.',
    cs: 'Práci ti průběžně zálohujeme v tomto zařízení. Uložené projekty kdykoli najdeš v seznamu.',
    sk: 'Prácu ti priebežne zálohujeme v tomto zariadení. Uložené projekty kedykoľvek nájdeš v zozname.',
  },
  'PROJECTS.SAVE_REMINDER.SELECT_OPTION': {
    de: 'Alle {nof_minutes} Minuten',
    cs: 'Každých {nof_minutes} minut',
    sk: 'Každých {nof_minutes} minút',
  },
  'PROJECTS.SAVE_REMINDER.SELECT_OPTION_NEVER': { de: 'Nie', cs: 'Nikdy', sk: 'Nikdy' },
  'PROJECTS.SAVE_REMINDER.SELECT_TITLE': {
    de: 'Erinnere mich',
    cs: 'Připomínat',
    sk: 'Pripomínať',
  },
  'PROJECTS.SAVE_REMINDER.TEXT': {
    de: 'Du gestaltest schon eine Weile. Speichere dein Projekt, dann kannst du jederzeit hierher zurück.',
    cs: 'Už chvíli tvoříš. Ulož si projekt, ať se k němu můžeš kdykoli vrátit.',
    sk: 'Už chvíľu tvoríš. Ulož si projekt, nech sa k nemu môžeš kedykoľvek vrátiť.',
  },
  'PROJECTS.SAVE_REMINDER.TITLE': {
    de: 'Kurz speichern?',
    cs: 'Uložit projekt?',
    sk: 'Uložiť projekt?',
  },
  'SAVE_REMINDER.TITLE': {
    de: 'Ans Speichern erinnern',
    cs: 'Připomínat uložení',
    sk: 'Pripomínať uloženie',
  },
};
