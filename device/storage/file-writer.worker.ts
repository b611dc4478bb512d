import { answerTasks } from '../workers/worker-protocol';
import type { FileTask } from './file-writer';
import { writeFile } from './files';

answerTasks(({ path, content }: FileTask) => writeFile(path, content));
