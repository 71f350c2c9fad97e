interface Exercise {
  code: string;
  title: string;
  desc: string;
  mainFocus: string;
  position: string;
  sets: number;
  reps: number;
}

/** What the simulated plans are made of. */
export const EXERCISES: readonly Exercise[] = [
  {
    code: 'cat_cow',
    title: 'Cat and Cow',
    desc: 'Round your back, then let it sink, slowly.',
    mainFocus: 'mobility',
    position: 'all_fours',
    sets: 2,
    reps: 8,
  },
  {
    code: 'bridge',
    title: 'Bridge',
    desc: 'Lift your hips until shoulders and knees form a line.',
    mainFocus: 'strength',
    position: 'lying',
    sets: 3,
    reps: 10,
  },
  {
    code: 'bird_dog',
    title: 'Bird Dog',
    desc: 'Reach out with one arm and the opposite leg.',
    mainFocus: 'control',
    position: 'all_fours',
    sets: 2,
    reps: 6,
  },
  {
    code: 'chair_squat',
    title: 'Chair Squat',
    desc: 'Sit down almost, and stand up again.',
    mainFocus: 'strength',
    position: 'standing',
    sets: 3,
    reps: 8,
  },
  {
    code: 'chest_opener',
    title: 'Chest Opener',
    desc: 'Open your arms wide and breathe in.',
    mainFocus: 'mobility',
    position: 'standing',
    sets: 2,
    reps: 5,
  },
  {
    code: 'arm_raise',
    title: 'Arm Raise',
    desc: 'Lift your straight arm forward and up, as high as it goes.',
    mainFocus: 'mobility',
    position: 'standing',
    sets: 2,
    reps: 8,
  },
  {
    code: 'seated_march',
    title: 'Seated March',
    desc: 'Sit tall and lift one knee towards your chest.',
    mainFocus: 'strength',
    position: 'sitting',
    sets: 2,
    reps: 10,
  },
];

export const LESSONS: readonly {title: string; text: string}[] = [
  {title: 'Why backs ache', text: 'Most backs ache from staying in one position for too long.'},
  {title: 'Small breaks', text: 'Two minutes on your feet each hour do more than you think.'},
  {title: 'Breathe', text: 'A calm breath lets tight muscles go.'},
];
