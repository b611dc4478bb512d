import { TestBed } from '@angular/core/testing';
import type { PhotoBookProject } from '@/model/project/project';
import { ProjectDesignSettingsActions } from '../design-settings/project-design-settings-actions';
import { PhotobookHistory } from '../project/photobook-history';
import { PhotobookVisit } from '../project/photobook-visit';
import { createBook, currentBook, newBookDevice, styles } from '../testing/book-device';
import { SectionDesignSettingsActions } from './section-design-settings-actions';

const bookDesign = () => TestBed.inject(ProjectDesignSettingsActions);
const sectionDesign = () => TestBed.inject(SectionDesignSettingsActions);
const settingsOf = (index: number) => currentBook().sections[index]?.layoutSettings;

function designSection(index: number, change: (actions: SectionDesignSettingsActions) => void) {
  sectionDesign().loadDataFromStore(currentBook().sections[index]?.id ?? '');
  change(sectionDesign());
  sectionDesign().persist();
}

beforeEach(async () => {
  await newBookDevice().start();
  await createBook();
});

describe('the design of a chapter', () => {
  it('is its own only if something was changed, and can be undone', () => {
    designSection(0, (actions) => actions.setStyle(styles.airy.style));
    expect(settingsOf(0)).toBeUndefined();
    designSection(0, (actions) => actions.setTitle('Day 1'));
    expect(settingsOf(0)).toMatchObject({ title: 'Day 1', maxImagesPerPage: 3 });
    TestBed.inject(PhotobookHistory).sections.undo();
    expect(settingsOf(0)).toBeUndefined();
  });

  it('can be changed further where its screen is not left after all', () => {
    designSection(0, (actions) => actions.setTitle('Day 1'));
    sectionDesign().setTitle('First day');
    sectionDesign().persist();
    expect(settingsOf(0)).toMatchObject({ title: 'First day', maxImagesPerPage: 3 });
  });

  it('is what the autosave holds before its screen is left', () => {
    sectionDesign().loadDataFromStore(currentBook().sections[0]?.id ?? '');
    expect(sectionDesign().projectOnLeaving()).toBeUndefined();
    sectionDesign().setTitle('Day 1');
    const { sections } = sectionDesign().projectOnLeaving() as PhotoBookProject;
    expect(settingsOf(0)).toBeUndefined();
    sectionDesign().persist();
    expect(sections[0]?.layoutSettings).toEqual(settingsOf(0));
  });

  it('puts its title on its first page', () => {
    TestBed.inject(PhotobookVisit).begin();
    designSection(1, (actions) => actions.setTitle('Day 2'));
    TestBed.inject(PhotobookVisit).commit();
    const title = currentBook().layout.staticResources[0];
    expect(title?.resource).toMatchObject({ text: 'Day 2' });
  });

  it('goes with that of the book only if it is the same, or the customer wants it', () => {
    designSection(0, (actions) => actions.setTitle('Day 1'));
    designSection(1, (actions) => actions.setStyle(styles.dense.style));
    bookDesign().loadDataFromStore(false);
    bookDesign().setColor({
      fontColor: '#aa0000',
      frameColor: '#000000',
      backgroundColor: '#ffffff',
    });
    bookDesign().forcePersist();
    expect(settingsOf(0)).toMatchObject({ title: 'Day 1', fontColor: '#aa0000' });
    expect(settingsOf(1)).toMatchObject({ fontColor: '#000000', maxImagesPerPage: 9 });

    bookDesign().overrideSectionDesigns();
    bookDesign().forcePersist();
    expect(settingsOf(1)).toMatchObject({ fontColor: '#aa0000', maxImagesPerPage: 3 });
  });
});
