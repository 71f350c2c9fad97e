package com.example.firmwaretransfer

import android.app.Activity
import no.nordicsemi.android.dfu.DfuBaseService

/** Goes on sending while the app is in the background. */
class TransferService : DfuBaseService() {
  /** A tap on the transfer's notification changes nothing: the app is open behind it. */
  override fun getNotificationTarget(): Class<out Activity>? = null
}
