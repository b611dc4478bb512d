import { TestBed } from '@angular/core/testing';
import { bookDocument, photoNode, posterDocument } from '../testing/documents';
import { poster } from '../testing/hand-made-products';
import { openDocument } from '../testing/open-document';
import { ManualModeQuery } from './query';
import { ManualModePersistor, ManualModeStore } from './store';

const query = () => TestBed.inject(ManualModeQuery);
const store = () => TestBed.inject(ManualModeStore);
const persistor = () => TestBed.inject(ManualModePersistor);

const selected = () => query().pluginData().selection?.selectedComponents;

describe('the document of the manual mode', () => {
  it('shows the first page where the shown one is gone', () => {
    openDocument({ ...bookDocument, app: { ...bookDocument.app, selectedPage: 'page-2' } });
    expect(query().data().app.selectedPage).toBe('page-2');
    store().update((draft) => {
      draft.persisted.app.pages.pop();
    });
    expect(query().data().app.selectedPage).toBe('page-0');
  });

  it('drops nodes from the selection that no longer exist', () => {
    openDocument(posterDocument);
    expect(selected()).toEqual([]);
    store().update((draft) => {
      draft.temporary.pluginData.selection = { selectedComponents: ['text', 'gone', 'photo'] };
    });
    expect(selected()).toEqual(['text', 'photo']);
    store().update((draft) => void draft.persisted.nodes.delete('text'));
    expect(selected()).toEqual(['photo']);
  });

  it('keeps the nodes that a write does not touch', () => {
    openDocument(posterDocument);
    const before = query().nodes();
    persistor().updateNodes([photoNode('photo')]);
    expect(query().nodes().get('text')).toBe(before.get('text'));
    expect(query().nodes().get('photo')).not.toBe(before.get('photo'));
  });

  it('is as new after a reset, but remembers its product', () => {
    openDocument(posterDocument);
    store().reset();
    expect(query().metadata()).toMatchObject({ id: '', productKey: poster.key });
    expect([...query().nodes().keys()]).toEqual(['dummyArea', 'dummyPage']);
    expect(query().selectedProduct()).toBe(poster);
  });

  it('has unsaved changes until all is as it was', () => {
    openDocument(posterDocument);
    query().markSaved();
    const { nodes } = posterDocument;
    persistor().updateNodes([photoNode('photo')]);
    expect(query().hasUnsavedChanges()).toBe(true);
    persistor().setNodes(structuredClone(nodes));
    expect(query().hasUnsavedChanges()).toBe(false);
  });

  it('has each add-on once', () => {
    openDocument(posterDocument);
    const raised = { addOnOptionProductKey: 'RAISED' };
    persistor().addAddOn(raised);
    persistor().addAddOn({ ...raised });
    expect(query().metadata().selectedAddOns).toEqual([raised]);
    persistor().removeAddOn({ ...raised });
    expect(query().metadata().selectedAddOns).toEqual([]);
  });
});
