import ExpoModulesCore
import NordicDFU

/// Sends firmware by the client of the chip's maker. One transfer runs at a time.
public class FirmwareTransferModule: Module {
  private var transfer: Promise?
  /// Ends its work when nobody holds it.
  private var controller: DFUServiceController?
  private lazy var listener = TransferListener(
    onProgress: { [weak self] in self?.sendEvent("progress", $0) },
    onEnd: { [weak self] in self?.finish($0) }
  )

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
        initiator.delegate = self.listener
        initiator.progressDelegate = self.listener
        self.controller = initiator.start(targetWithIdentifier: identifier)
      } catch {
        self.finish(error.localizedDescription)
      }
    }
    .runOnQueue(.main)

    AsyncFunction("stop") {
      _ = self.controller?.abort()
    }
    .runOnQueue(.main)
  }

  private func finish(_ problem: String?) {
    let finished = transfer
    transfer = nil
    controller = nil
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
  private let onProgress: ([String: Any]) -> Void
  /// With the problem, if there was one.
  private let onEnd: (String?) -> Void

  init(onProgress: @escaping ([String: Any]) -> Void, onEnd: @escaping (String?) -> Void) {
    self.onProgress = onProgress
    self.onEnd = onEnd
  }

  func dfuStateDidChange(to state: DFUState) {
    if state == .completed {
      onEnd(nil)
    } else if state == .aborted {
      onEnd("The transfer was aborted")
    }
  }

  func dfuError(_ error: DFUError, didOccurWithMessage message: String) {
    onEnd(message)
  }

  func dfuProgressDidChange(
    for part: Int,
    outOf totalParts: Int,
    to progress: Int,
    currentSpeedBytesPerSecond: Double,
    avgSpeedBytesPerSecond: Double
  ) {
    onProgress(["percent": progress, "currentPart": part, "partsTotal": totalParts])
  }
}
