/** The two plans between which the user chooses after a reassessment. */
export enum PlanType {
  currentPlan,
  newPlan,
}
