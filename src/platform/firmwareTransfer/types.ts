export interface TransferProgress {
  /** Of the current part. */
  percent: number;
  /** Counted from 1. */
  currentPart: number;
  partsTotal: number;
}

export interface FirmwareTransferRequest {
  /** The phone's identifier of the sensor, which waits in its bootloader. */
  deviceAddress: string;
  deviceName: string;
  filePath: string;
}

/** Sends a firmware image to a sensor in its bootloader. */
export interface FirmwareTransfer {
  /** Resolves when the sensor has taken the whole image. */
  start(request: FirmwareTransferRequest): Promise<void>;
  /** Breaks the transfer off, if one is under way; `start` rejects then. */
  stop(): Promise<void>;
  watchProgress(listener: (progress: TransferProgress) => void): () => void;
}
