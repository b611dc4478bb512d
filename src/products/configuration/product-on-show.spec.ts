import { TestBed } from '@angular/core/testing';
import { ProductGroupRepository } from '../catalogue/product-group-repository';
import { SelectedProductPersistor } from '../selection/selected-product-store';
import {
  newAddOnOption,
  newCatalogue,
  newGroup,
  newProduct,
  newProductData,
  posters,
} from '../testing/catalogue-fixture';
import { startProducts } from '../testing/start-products';
import { ProductOnShow } from './product-on-show';

const gold = newAddOnOption('GOLD');
const addOns = [{ type: 'RaisedPrintAddOn', options: [{ productKey: 'GOLD', type: 'Raised' }] }];
const catalogue = newCatalogue({
  products: posters.products.map((product) => ({ ...product, addOns })),
  addOnOptions: [gold],
});

async function show(productKey: string) {
  const shop = await startProducts({ catalogue, providers: [ProductOnShow] });
  const onShow = TestBed.inject(ProductOnShow);
  const productGroup = TestBed.inject(ProductGroupRepository).getProductGroup('POSTERS');
  const showProduct = (key: string) => onShow.show({ productGroup, product: { key } });
  showProduct(productKey);
  const shown = () => onShow.selection()?.product.key;
  const changeCatalogue = async (changed: typeof catalogue) => {
    shop.resources.set('products-selection-json-1.15-de_AT', changed);
    await shop.loadResources();
  };
  return { onShow, showProduct, shown, changeCatalogue };
}

describe('the product on show', () => {
  it('keeps a chosen add-on until another product takes its place', async () => {
    const { onShow, showProduct } = await show('A4-MATTE');
    const choice = () => onShow.addOns().map(({ selectedAddOnOption }) => selectedAddOnOption);
    const [group] = onShow.selection()?.product.addOns ?? [];
    if (group) onShow.chooseAddOnOption(group, gold);
    showProduct('A4-MATTE');
    expect(choice()).toEqual([gold]);
    showProduct('A4-GLOSS');
    expect(choice()).toEqual([undefined]);
  });

  it('comes back from the choice of photos with its add-ons, until another one is looked at', async () => {
    const { onShow, showProduct } = await show('A4-MATTE');
    const persistor = TestBed.inject(SelectedProductPersistor);
    persistor.setSelectedProduct(newProductData(newProduct('A4-MATTE')));
    persistor.setSelectedProductAddOns([gold]);
    const choice = () => onShow.addOns().map(({ selectedAddOnOption }) => selectedAddOnOption);
    expect(choice()).toEqual([gold]);
    for (const key of ['A4-GLOSS', 'A4-MATTE']) {
      showProduct(key);
      expect(choice()).toEqual([undefined]);
    }
  });

  it('gives way to the next best when the shop drops it, and to nothing with its group', async () => {
    const { onShow, shown, changeCatalogue } = await show('A4-MATTE');
    const left = ['A4-GLOSS', 'A3-MATTE'];
    const productGroups = [newGroup('POSTERS', left, posters.group.selectableAttributes)];
    await changeCatalogue({ ...catalogue, productGroups });
    expect([shown(), onShow.isReplaced()]).toEqual(['A4-GLOSS', true]);

    await changeCatalogue(
      newCatalogue({ productGroups: [], rootCategory: catalogue.rootCategory }),
    );
    expect([shown(), onShow.isReplaced()]).toEqual([undefined, false]);
  });
});
