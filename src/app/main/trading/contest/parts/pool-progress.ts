/** How many must sign up for each step of the pool, and what it holds then. */
export const poolSteps = [
  { from: 0, until: 300, prize: '39000' },
  { from: 300, until: 1000, prize: '52000' },
  { from: 1000, until: 2000, prize: '65000' },
] as const;
export const poolIsFull = 2000;

/** How many steps are reached, and which part of the next one. */
export function poolGrade(joined: number): { grade: number; progress: number } {
  const grade = poolSteps.findIndex(({ until }) => joined < until);
  const step = poolSteps[grade];
  if (!step) return { grade: poolSteps.length, progress: 1 };
  return { grade, progress: Number(((joined - step.from) / (step.until - step.from)).toFixed(2)) };
}

/** Where the marker stands on the whole bar, from 0 to 1. */
export const setFloatIconPostion = (grade: number, progress: number): number =>
  Math.min(1, (grade + progress) / poolSteps.length);

/** A number in whole parts that differ by one at most: 12 in 4, 4 and 4. */
export const divideIntegerEqually = (number: number, parts: number): number[] =>
  Array.from({ length: parts }, (_, part) => Math.floor((number + parts - 1 - part) / parts));
