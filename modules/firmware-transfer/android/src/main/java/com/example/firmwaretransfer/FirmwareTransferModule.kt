package com.example.firmwaretransfer

import android.content.Context
import android.os.Build
import expo.modules.kotlin.Promise
import expo.modules.kotlin.exception.CodedException
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import no.nordicsemi.android.dfu.DfuProgressListenerAdapter
import no.nordicsemi.android.dfu.DfuServiceController
import no.nordicsemi.android.dfu.DfuServiceInitiator
import no.nordicsemi.android.dfu.DfuServiceListenerHelper

private class TransferException(message: String) : CodedException(message)

/** Sends firmware by the client of the chip's maker. One transfer runs at a time. */
class FirmwareTransferModule : Module() {
  private val context: Context
    get() = appContext.reactContext ?: throw Exceptions.ReactContextLost()

  private var transfer: Promise? = null
  private var controller: DfuServiceController? = null

  /** The client ends a stopped transfer late. Until the next one connects, what it tells is about that one. */
  private var isStopped = false

  private val listener = object : DfuProgressListenerAdapter() {
    override fun onDeviceConnecting(deviceAddress: String) {
      isStopped = false
    }

    override fun onProgressChanged(
      deviceAddress: String,
      percent: Int,
      speed: Float,
      avgSpeed: Float,
      currentPart: Int,
      partsTotal: Int
    ) {
      if (!isStopped) {
        sendEvent(
          "progress",
          mapOf("percent" to percent, "currentPart" to currentPart, "partsTotal" to partsTotal)
        )
      }
    }

    override fun onDfuCompleted(deviceAddress: String) = end()

    override fun onDfuAborted(deviceAddress: String) = end("The transfer was aborted")

    override fun onError(deviceAddress: String, error: Int, errorType: Int, message: String?) =
      end(message ?: "The transfer failed with code $error")

    private fun end(problem: String? = null) {
      if (!isStopped) {
        finish(problem)
      }
    }
  }

  override fun definition() = ModuleDefinition {
    Name("FirmwareTransfer")

    Events("progress")

    OnCreate {
      DfuServiceListenerHelper.registerProgressListener(context, listener)
    }

    OnDestroy {
      appContext.reactContext?.let {
        DfuServiceListenerHelper.unregisterProgressListener(it, listener)
      }
    }

    AsyncFunction("start") { address: String, name: String, filePath: String, promise: Promise ->
      if (transfer != null) {
        promise.reject(TransferException("Another transfer is running"))
        return@AsyncFunction
      }
      transfer = promise
      try {
        if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.O) {
          DfuServiceInitiator.createDfuNotificationChannel(context)
        }
        controller = DfuServiceInitiator(address)
          .setDeviceName(name)
          // The client's own are in English, with a button that breaks the transfer off.
          .setDisableNotification(true)
          .setZip(filePath)
          .start(context, TransferService::class.java)
      } catch (failure: Exception) {
        finish(failure.message ?: "The transfer could not start")
      }
    }

    AsyncFunction("stop") {
      isStopped = true
      controller?.abort()
      // Android may have refused to run the service, and then nothing else ends the transfer.
      finish("The transfer was stopped")
    }
  }

  private fun finish(problem: String? = null) {
    val finished = transfer
    transfer = null
    controller = null
    if (problem == null) {
      finished?.resolve()
    } else {
      finished?.reject(TransferException(problem))
    }
  }
}
