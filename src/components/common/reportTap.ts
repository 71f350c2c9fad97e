/** Reports a tap. A report that fails must not keep the control from doing what the user asked for. */
export function reportTap(sendAnalytics: () => void): void {
  try {
    sendAnalytics();
  } catch (error) {
    console.error(error);
  }
}
