import { TestBed } from '@angular/core/testing';
import { ProjectService } from '@/backend/rest/project-service';
import { TimeoutException } from '@/core/async/timing';
import { newStoredNotebook } from '../../testing/notebook';
import { FileUploadService } from './file-upload-service';
import { ShoppingCartPreviewService } from './shopping-cart-preview-service';
import { ShoppingCartPreviewUpload } from './shopping-cart-preview-upload';

it('the picture for the cart is given up where one of its photos never comes', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const getPreviewImage = () => new Promise(() => undefined);
  TestBed.configureTestingModule({
    providers: [
      { provide: ShoppingCartPreviewService, useValue: { getPreviewImage } },
      { provide: ProjectService, useValue: {} },
      { provide: FileUploadService, useValue: {} },
    ],
  });
  const notebook = newStoredNotebook('notebook', '');
  const sent = TestBed.inject(ShoppingCartPreviewUpload).uploadPreview(notebook, 'copy');
  const failed = expect(sent).rejects.toBeInstanceOf(TimeoutException);
  await vi.advanceTimersByTimeAsync(60_000);
  await failed;
});
