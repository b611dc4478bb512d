import { effect, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { EntityQuery, Query } from './query';
import { EntityStore, Store, storeNamed } from './store';
import { transaction } from './transaction';

interface Page {
  readonly title: string;
  readonly photos: readonly string[];
  readonly size: { readonly width: number };
}

class PageStore extends Store<Page> {
  constructor() {
    super('page', 'device', { title: '', photos: [], size: { width: 1 } });
  }

  protected override preUpdate(_previous: Page, next: Page): Page {
    if (next.title === 'forbidden') throw new Error('No such title');
    return next.title.length > 5 ? { ...next, title: next.title.slice(0, 5) } : next;
  }
}

interface Photo {
  readonly id: string;
  readonly rating: number;
}

class PhotoStore extends EntityStore<Photo, { readonly filter: string }> {
  constructor() {
    super('photos', 'device', { filter: 'all' }, ({ id }) => id);
  }

  protected override preAdd(photo: Photo): Photo {
    return photo.rating < 0 ? { ...photo, rating: 0 } : photo;
  }

  protected override preUpdateEntity(previous: Photo, next: Photo): Photo {
    return next.rating < 0 ? previous : next;
  }
}

describe('Store', () => {
  it('keeps the identity of everything a write leaves alone', () => {
    const store = new PageStore();
    const before = store.getValue();

    store.update({ title: '' });
    expect(store.getValue()).toBe(before);

    store.update((page) => {
      page.photos.push('a');
    });
    expect(store.getValue().size).toBe(before.size);
    expect(before.photos).toEqual([]);
  });

  it('lets nobody change what it holds', () => {
    const store = new PageStore();
    const photos = ['a'];
    store.update({ photos });
    expect(() => photos.push('b')).toThrow(TypeError);
  });

  it('keeps what the pre-update hook answers and nothing when it throws', () => {
    const store = new PageStore();
    store.update({ title: 'Summer 2026' });
    expect(store.getValue().title).toBe('Summe');

    const before = store.getValue();
    expect(() => store.update({ title: 'forbidden' })).toThrow('No such title');
    expect(store.getValue()).toBe(before);
  });

  it('is found by its name until its scope ends', () => {
    const store = new PageStore();
    expect(storeNamed('page')).toBe(store);
    store.ngOnDestroy();
    expect(() => storeNamed('page')).toThrow('There is no store named "page"');
  });
});

describe('EntityStore', () => {
  const ids = (store: PhotoStore) => [...store.getValue().entities.keys()];

  it('appends new entities, replaces known ones in place and takes over a new order', () => {
    const store = new PhotoStore();
    store.upsert([
      { id: 'a', rating: 1 },
      { id: 'b', rating: 1 },
    ]);
    store.upsert([
      { id: 'c', rating: 1 },
      { id: 'a', rating: 5 },
    ]);
    expect(ids(store)).toEqual(['a', 'b', 'c']);
    expect(store.getValue().entities.get('a')).toEqual({ id: 'a', rating: 5 });

    store.set(new EntityQuery(store).getAll().toReversed());
    expect(ids(store)).toEqual(['c', 'b', 'a']);

    store.reset();
    expect(ids(store)).toEqual([]);
  });

  it('passes each entity through the hook for its case', () => {
    const store = new PhotoStore();
    store.upsert([{ id: 'a', rating: -1 }]);
    expect(store.getValue().entities.get('a')?.rating).toBe(0);

    store.updateEntities(['a', 'missing'], { rating: 3 });
    store.updateEntities(['a'], { rating: -1 });
    expect(store.getValue().entities.get('a')?.rating).toBe(3);
  });
});

describe('transaction', () => {
  it('shows its writes at once to its own code and as one change to streams', () => {
    const store = new PageStore();
    const query = new Query(store);
    const seen: string[] = [];
    query.select('title').subscribe((title) => seen.push(title));

    transaction(() => {
      store.update({ title: 'one' });
      expect(query.getValue().title).toBe('one');
      expect(query.state().title).toBe('one');
      store.update({ title: 'two' });
    });

    expect(seen).toEqual(['', 'two']);
  });

  it('keeps an effect that writes independent of what readers read', () => {
    const store = new PageStore();
    const zoom = signal(1);
    const run = vi.fn(() => store.update({ title: 'new' }));
    new Query(store).select('title').subscribe(() => zoom());
    TestBed.runInInjectionContext(() => effect(run));
    TestBed.tick();
    zoom.set(2);
    TestBed.tick();
    expect(run).toHaveBeenCalledOnce();
  });

  it('takes back what a failed inner transaction wrote and keeps the rest', () => {
    const pages = new PageStore();
    const photos = new PhotoStore();

    transaction(() => {
      pages.update({ title: 'kept' });
      expect(() =>
        transaction(() => {
          photos.upsert([{ id: 'a', rating: 1 }]);
          pages.update({ title: 'lost' });
          pages.update({ title: 'forbidden' });
        }),
      ).toThrow('No such title');
    });

    expect(pages.getValue().title).toBe('kept');
    expect(photos.getValue().entities.size).toBe(0);
  });

  it('refuses to wait and takes back what was written so far', () => {
    const store = new PageStore();
    const wait = async () => store.update({ title: 'late' });
    expect(() => transaction(wait)).toThrow('A transaction cannot wait');
    expect(store.getValue().title).toBe('');
  });
});
