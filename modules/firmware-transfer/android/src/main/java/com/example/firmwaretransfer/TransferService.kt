package com.example.firmwaretransfer

import android.app.Activity
import android.os.Bundle
import no.nordicsemi.android.dfu.DfuBaseService

/** Goes on sending while the app is in the background. */
class TransferService : DfuBaseService() {
  override fun getNotificationTarget(): Class<out Activity> = ReturnActivity::class.java
}

/** A tap on the transfer's notification opens this above the app, which shows again as it closes. */
class ReturnActivity : Activity() {
  override fun onCreate(savedInstanceState: Bundle?) {
    super.onCreate(savedInstanceState)
    if (isTaskRoot) {
      packageManager.getLaunchIntentForPackage(packageName)?.let { startActivity(it) }
    }
    finish()
  }
}
