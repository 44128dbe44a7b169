import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { CommonService } from '../../../../service/common.service';
import { watchLevel } from '../../../../utils/microphone-level';
import { storage } from '../../../../utils/storage';

interface Clip {
  file: File;
  /** Seconds. */
  media_long: number;
}

/** Seconds that a recording can last; with more than this left it was too short. */
const longest = 60;
const tooShort = 58;
const shownLevels = 32;

/** What phones play best comes first; each records what it can, and it all travels under one name. */
const kinds = ['audio/mp4', 'audio/webm;codecs=opus'];

/** Records while a finger is held down. Lifted before the microphone has opened, it leaves nothing recording. */
@Injectable()
export class VoiceRecorder {
  private readonly common = inject(CommonService);
  readonly isRecording = signal(false);
  /** Counts down to 0, when the clip leaves by itself. */
  readonly left = signal(longest);

  /** How loud it was lately, from 0 to 1, the newest last: a sign that the microphone hears. */
  readonly levels = signal<readonly number[]>([]);

  private endLevels?: (() => void) | undefined;
  private recorder?: MediaRecorder | undefined;
  private timer?: ReturnType<typeof setInterval>;
  private isHeld = false;
  private finish: (clip: Clip) => void = () => undefined;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.end(true));
  }

  async begin(finish: (clip: Clip) => void): Promise<void> {
    this.isHeld = true;
    this.finish = finish;
    const stream = await this.openMicrophone();
    if (!stream) return;
    if (!this.isHeld) {
      close(stream);
      return;
    }
    try {
      this.record(stream);
    } catch (reason) {
      close(stream);
      this.refuse(reason);
    }
  }

  /** The finger is lifted, or the page goes. */
  end(isCancelled: boolean): void {
    this.isHeld = false;
    clearInterval(this.timer);
    if (!this.isRecording()) return;
    this.isRecording.set(false);
    this.endLevels?.();
    const { recorder } = this;
    const isTooShort = this.left() > tooShort;
    if (isCancelled || isTooShort) this.recorder = undefined;
    if (isTooShort && !isCancelled) this.common.openErrToast(this.common.getLangByPath('education.text.voiceShort'));
    recorder?.stop();
  }

  private record(stream: MediaStream): void {
    const mimeType = kinds.find((kind) => MediaRecorder.isTypeSupported(kind));
    const recorder = new MediaRecorder(stream, mimeType ? { mimeType } : {});
    const chunks: Blob[] = [];
    recorder.addEventListener('dataavailable', ({ data }) => chunks.push(data));
    recorder.addEventListener('stop', () => {
      close(stream);
      if (chunks.length && this.recorder === recorder) this.hand(chunks);
    });
    this.recorder = recorder;
    recorder.start();
    this.isRecording.set(true);
    this.left.set(longest);
    this.timer = setInterval(() => this.tick(), 1000);
    this.showLevels(stream);
  }

  private showLevels(stream: MediaStream): void {
    this.levels.set(Array.from({ length: shownLevels }, () => 0));
    this.endLevels = undefined;
    try {
      this.endLevels = watchLevel(stream, (level) => this.levels.update((levels) => [...levels.slice(1), level]));
    } catch {
      // A phone that can't measure records all the same.
    }
  }

  private tick(): void {
    this.left.update((left) => left - 1);
    if (!this.left()) this.end(false);
  }

  private hand(chunks: Blob[]): void {
    const random = Array.from({ length: 10 }, () => Math.floor(Math.random() * 36).toString(36)).join('');
    const name = `${storage.read('userinfo')?.uid}${random}.mp3`;
    const file = new File(chunks, name, { type: 'audio/mpeg3;codecs=opus' });
    this.finish({ file, media_long: longest - this.left() });
  }

  private async openMicrophone(): Promise<MediaStream | undefined> {
    try {
      return await navigator.mediaDevices.getUserMedia({ audio: true });
    } catch (reason) {
      this.refuse(reason);
      return undefined;
    }
  }

  private refuse(reason: unknown): void {
    this.isHeld = false;
    this.common.openAlert(this.common.getLangByPath('education.text.noMicPermission') + String(reason));
  }
}

const close = (stream: MediaStream): void => stream.getTracks().forEach((track) => track.stop());
