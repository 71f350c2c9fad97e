import {makeReactive} from '@/utils/makeReactive';

export const UploadCounterType = {UPLOADING: 'UPLOADING', UPLOADED: 'UPLOADED'} as const;
export type UploadCounterType = (typeof UploadCounterType)[keyof typeof UploadCounterType];

/** How many recordings are on their way or there; tells how long the analysis will take. */
export class UploadCounter {
  uploading = 0;
  uploaded = 0;
  stopped = false;

  constructor() {
    makeReactive(this);
  }

  get isStopped(): boolean {
    return this.stopped;
  }

  update(type: UploadCounterType): void {
    if (this.stopped) {
      return;
    }
    if (type === UploadCounterType.UPLOADING) {
      this.uploading += 1;
    } else {
      this.uploading -= 1;
      this.uploaded += 1;
    }
  }

  /** From now on the numbers stay as they are. */
  stop(): void {
    this.stopped = true;
  }

  reset(): void {
    this.uploading = 0;
    this.uploaded = 0;
    this.stopped = false;
  }
}
