interface TimeLeft {
  days: number;
  hours: number;
  minutes: number;
  seconds: number;
}

/** What is left until a deadline, both in milliseconds; nothing once the last second is over. */
export function timeLeft(deadline: number, now: number): TimeLeft | undefined {
  const seconds = Math.floor((deadline - now) / 1000);
  if (!(seconds > 0)) return undefined;
  return {
    days: Math.floor(seconds / 86_400),
    hours: Math.floor(seconds / 3600) % 24,
    minutes: Math.floor(seconds / 60) % 60,
    seconds: seconds % 60,
  };
}
