import { answerTasks } from '../workers/worker-protocol';
import type { SamplePhoto } from './sample-albums';
import { takePhoto } from './take-photo';

answerTasks((photo: SamplePhoto): Promise<Blob> => takePhoto(photo));
