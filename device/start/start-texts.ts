import { deviceTexts } from '../texts';

export const startText = deviceTexts({
  de: {
    elsewhereTitle: 'Velmora ist schon offen',
    elsewhere:
      'Du arbeitest gerade in einem anderen Fenster. Wenn du hier weitermachst, macht das andere Pause.',
    losesProject:
      'Achtung: Dein Projekt dort ließ sich nicht sichern. Speichere es erst in der Cloud, sonst gehen deine Änderungen verloren.',
    losesPhotos:
      'Achtung: Die Fotos, die du dort ausgewählt hast, sind noch in keinem gesicherten Projekt. Damit fängst du dann von vorn an.',
    losesImport:
      'Achtung: Dort werden gerade noch Fotos hinzugefügt. Was noch fehlt, musst du dann noch einmal hinzufügen.',
    useHere: 'Hier weitermachen',
    failedTitle: 'Velmora kann gerade nicht starten',
    storageFailed:
      'Der Browser lässt uns gerade nicht an den Speicher mit deinen Projekten. Sie sind unverändert. In einem privaten Fenster geht das nie, sonst hilft meist ein zweiter Versuch.',
    asleep:
      'Velmora schläft noch in einem anderen Tab. Öffne ihn kurz, dann geht es hier von selbst weiter. Deine Projekte sind sicher.',
    diskFull:
      'Auf diesem Gerät ist kein Platz mehr. Deine Projekte sind sicher. Mach etwas Platz und versuch es dann noch einmal.',
    lineBroke:
      'Die Internetverbindung ist abgebrochen, bevor alles da war. Schau kurz nach deinem Internet und versuch es dann noch einmal.',
    tryAgain: 'Noch einmal versuchen',
    newStartTitle: 'Velmora braucht einen Neustart',
    newStart:
      'Was du öffnen willst, ist erst nach einem Neustart da. Deine Projekte sind gesichert. Falls du gerade Fotos auswählst, fängst du damit nach dem Neustart noch einmal an.',
    newStartUnsaved:
      'Was du öffnen willst, ist erst nach einem Neustart da, und deine letzten Änderungen lassen sich vorher nicht mehr sichern. Wenn du jetzt neu startest, gehen sie verloren.',
    startAnew: 'Neu starten',
    later: 'Später',
    stay: 'Hierbleiben',
    clearedTitle: 'Deine gespeicherten Daten sind weg',
    cleared:
      'Im Browser wurden die Daten von Velmora gelöscht, auch deine Fotos und Projekte auf diesem Gerät. Hast du gerade ein Projekt offen? Lass dieses Fenster offen und speichere es jetzt in der Cloud. Fehlt dabei ein Foto, füg es noch einmal hinzu.',
    goOn: 'Alles klar',
    startAnyway: 'Trotzdem neu starten',
  },
  cs: {
    elsewhereTitle: 'Velmora už je otevřená',
    elsewhere: 'Právě pracuješ v jiném okně. Když budeš pokračovat tady, tam se práce pozastaví.',
    losesProject:
      'Pozor: Tvůj projekt se tam nepodařilo uložit. Nejdřív si ho ulož do cloudu, jinak o svoje změny přijdeš.',
    losesPhotos:
      'Pozor: Vybrané fotky tam ještě nejsou v žádném uloženém projektu. Pak začneš s výběrem znovu od začátku.',
    losesImport:
      'Pozor: Právě se tam ještě přidávají fotky. Ty, které chybí, pak budeš muset přidat znovu.',
    useHere: 'Pokračovat tady',
    failedTitle: 'Velmora se teď nemůže spustit',
    storageFailed:
      'Prohlížeč nás teď nepustí k úložišti s tvými projekty. Nic se v nich nezměnilo. V anonymním okně to nejde nikdy, jinak většinou pomůže zkusit to znovu.',
    asleep:
      'Velmora ještě spí na jiné kartě. Na chvilku ji otevři, tady to pak půjde dál samo. Tvoje projekty jsou v bezpečí.',
    diskFull:
      'V tomto zařízení už není místo. Tvoje projekty jsou v bezpečí. Uvolni trochu místa a zkus to znovu.',
    lineBroke:
      'Připojení k internetu vypadlo dřív, než se všechno načetlo. Zkontroluj internet a zkus to znovu.',
    tryAgain: 'Zkusit znovu',
    newStartTitle: 'Velmoru je potřeba spustit znovu',
    newStart:
      'To, co chceš otevřít, tu bude až po novém spuštění. Tvoje projekty jsou uložené. Pokud právě vybíráš fotky, začneš s tím po novém spuštění znovu.',
    newStartUnsaved:
      'To, co chceš otevřít, tu bude až po novém spuštění a tvoje poslední změny už předtím nejdou uložit. Když teď Velmoru spustíš znovu, přijdeš o ně.',
    startAnew: 'Spustit znovu',
    later: 'Později',
    stay: 'Zůstat tady',
    clearedTitle: 'Tvoje uložená data jsou pryč',
    cleared:
      'V prohlížeči se smazala data Velmory, i tvoje fotky a projekty v tomto zařízení. Máš právě otevřený projekt? Nech toto okno otevřené a ulož si ho hned do cloudu. Kdyby přitom chyběla fotka, přidej ji znovu.',
    goOn: 'Rozumím',
    startAnyway: 'Přesto spustit znovu',
  },
  sk: {
    elsewhereTitle: 'Velmora je už otvorená',
    elsewhere: 'Práve pracuješ v inom okne. Keď budeš pokračovať tu, tam sa práca pozastaví.',
    losesProject:
      'Pozor: Tvoj projekt sa tam nepodarilo uložiť. Najprv si ho ulož do cloudu, inak o svoje zmeny prídeš.',
    losesPhotos:
      'Pozor: Vybrané fotky tam ešte nie sú v žiadnom uloženom projekte. Potom začneš s výberom znova od začiatku.',
    losesImport:
      'Pozor: Práve sa tam ešte pridávajú fotky. Tie, ktoré chýbajú, potom budeš musieť pridať znova.',
    useHere: 'Pokračovať tu',
    failedTitle: 'Velmora sa teraz nemôže spustiť',
    storageFailed:
      'Prehliadač nás teraz nepustí k úložisku s tvojimi projektmi. Nič sa v nich nezmenilo. V anonymnom okne to nejde nikdy, inak väčšinou pomôže skúsiť to znova.',
    asleep:
      'Velmora ešte spí na inej karte. Na chvíľu ju otvor, tu to potom pôjde ďalej samo. Tvoje projekty sú v bezpečí.',
    diskFull:
      'V tomto zariadení už nie je miesto. Tvoje projekty sú v bezpečí. Uvoľni trochu miesta a skús to znova.',
    lineBroke:
      'Pripojenie na internet vypadlo skôr, než sa všetko načítalo. Skontroluj internet a skús to znova.',
    tryAgain: 'Skúsiť znova',
    newStartTitle: 'Velmoru treba spustiť znova',
    newStart:
      'To, čo chceš otvoriť, tu bude až po novom spustení. Tvoje projekty sú uložené. Ak práve vyberáš fotky, začneš s tým po novom spustení znova.',
    newStartUnsaved:
      'To, čo chceš otvoriť, tu bude až po novom spustení a tvoje posledné zmeny sa už predtým nedajú uložiť. Ak teraz Velmoru spustíš znova, prídeš o ne.',
    startAnew: 'Spustiť znova',
    later: 'Neskôr',
    stay: 'Zostať tu',
    clearedTitle: 'Tvoje uložené údaje sú preč',
    cleared:
      'V prehliadači sa zmazali údaje Velmory, aj tvoje fotky a projekty v tomto zariadení. Máš práve otvorený projekt? Nechaj toto okno otvorené a ulož si ho hneď do cloudu. Keby pritom chýbala fotka, pridaj ju znova.',
    goOn: 'Rozumiem',
    startAnyway: 'Aj tak spustiť znova',
  },
});
