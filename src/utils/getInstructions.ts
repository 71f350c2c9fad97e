export interface ExerciseInstructions {
  description: string;
  instructions: string;
}

const END = '. ';

/** An exercise's text begins with two sentences that describe it. The others say how it is done. */
export function getInstructions(text: string): ExerciseInstructions {
  const sentences = text.split(END);
  const description = sentences.slice(0, 2).join(END);
  return {
    // The last sentence of a text has kept its full stop.
    description: description.endsWith('.') ? `${description} ` : description + END,
    instructions: sentences.slice(2).join(END),
  };
}
