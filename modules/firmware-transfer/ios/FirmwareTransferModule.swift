import ExpoModulesCore
import NordicDFU

/// Sends firmware by the client of the chip's maker. One transfer runs at a time.
public class FirmwareTransferModule: Module {
  private var transfer: Promise?
  private var controller: DFUServiceController?
  private var listener: TransferListener?

  public func definition() -> ModuleDefinition {
    Name("FirmwareTransfer")

    Events("progress")

    AsyncFunction("start") { (address: String, _: String, filePath: String, promise: Promise) in
      guard self.transfer == nil else {
        promise.reject(TransferException("Another transfer is running"))
        return
      }
      guard let identifier = UUID(uuidString: address), let file = URL(string: filePath) else {
        promise.reject(TransferException("There is no such sensor or file"))
        return
      }
      self.transfer = promise
      do {
        let initiator = DFUServiceInitiator().with(firmware: try DFUFirmware(urlToZipFile: file))
        let listener = TransferListener(self)
        initiator.delegate = listener
        initiator.progressDelegate = listener
        self.listener = listener
        self.controller = initiator.start(targetWithIdentifier: identifier)
      } catch {
        self.finish(error.localizedDescription)
      }
    }
    .runOnQueue(.main)

    AsyncFunction("stop") {
      _ = self.controller?.abort()
      // The client ends only with the sensor's next word, and a silent one has none.
      self.finish("The transfer was stopped")
    }
    .runOnQueue(.main)
  }

  fileprivate func finish(_ problem: String?) {
    let finished = transfer
    transfer = nil
    controller = nil
    listener?.module = nil
    listener = nil
    if let problem {
      finished?.reject(TransferException(problem))
    } else {
      finished?.resolve()
    }
  }
}

private final class TransferException: GenericException<String> {
  override var reason: String { param }
}

private final class TransferListener: NSObject, DFUServiceDelegate, DFUProgressDelegate {
  /// Nothing once the transfer is over: the client can end a stopped one while the next one runs.
  weak var module: FirmwareTransferModule?

  init(_ module: FirmwareTransferModule) {
    self.module = module
  }

  func dfuStateDidChange(to state: DFUState) {
    if state == .completed {
      module?.finish(nil)
    } else if state == .aborted {
      module?.finish("The transfer was aborted")
    }
  }

  func dfuError(_ error: DFUError, didOccurWithMessage message: String) {
    module?.finish(message)
  }

  func dfuProgressDidChange(
    for part: Int,
    outOf totalParts: Int,
    to progress: Int,
    currentSpeedBytesPerSecond: Double,
    avgSpeedBytesPerSecond: Double
  ) {
    module?.sendEvent(
      "progress",
      ["percent": progress, "currentPart": part, "partsTotal": totalParts]
    )
  }
}
