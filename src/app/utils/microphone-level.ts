const step = 100;
/** People who speak at arm's length fill the scale. */
const gain = 8;

/** Tells ten times a second how loud it is at a microphone, from 0 to 1, until the returned function ends it. */
export function watchLevel(stream: MediaStream, tell: (level: number) => void): () => void {
  const context = new AudioContext();
  // Phones may let it wait, since the permission came between the tap and this.
  void context.resume();
  const analyser = context.createAnalyser();
  context.createMediaStreamSource(stream).connect(analyser);
  const samples = new Float32Array(analyser.fftSize);
  const timer = setInterval(() => {
    analyser.getFloatTimeDomainData(samples);
    const loudness = Math.sqrt(samples.reduce((sum, sample) => sum + sample * sample, 0) / samples.length);
    tell(Math.min(1, loudness * gain));
  }, step);
  return () => {
    clearInterval(timer);
    void context.close();
  };
}
