/** Counts the repetitions of the exercise that the user is doing. Nothing counts yet. */
export class ExerciseStore {}
