import { DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { firstValueFrom } from 'rxjs';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import type { Paper } from '../share/paper';

/** What every dialog that makes a picture closes with: its public address. */
export interface SnapshotResult {
  url: string;
}

/**
 * The way from a card to an article. The dialog closes with the picture's address; after a failure it stays as it was.
 *   protected readonly capture = new Capture();
 *   confirm() { if (order) void this.capture.take(() => orderCard(order)); }
 */
export class Capture {
  /** From the tap on: what covers the screen comes a moment later. */
  readonly isTaking = signal(false);

  private readonly common = inject(CommonService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly http = inject(HttpService);

  async take(draw: () => Paper | Promise<Paper>): Promise<void> {
    if (this.isTaking()) return;
    this.isTaking.set(true);
    try {
      const url = await this.behindCover(draw);
      if (url) await this.common.closeModal<SnapshotResult>({ url });
    } finally {
      this.isTaking.set(false);
    }
  }

  /** Nothing waits for the cover: it fades in while the card is drawn, and out while the dialog closes. */
  private async behindCover(draw: () => Paper | Promise<Paper>): Promise<string> {
    const covered = this.common.openLoading(this.common.getLangByPath('community.text.drawing'));
    try {
      return await this.upload((await draw()).toPicture());
    } catch {
      this.common.openErrToast(this.common.getLangByPath('community.text.drawingFailed'));
      return '';
    } finally {
      void covered.then((uncover) => uncover());
    }
  }

  /** "" when it didn't arrive; the API client has said why. */
  private async upload(imgbase64: string): Promise<string> {
    const answer = this.http.post('?route=common/general/upload_image_base64', { imgbase64 });
    const { errcode, data } = await firstValueFrom(answer.pipe(takeUntilDestroyed(this.destroyRef))).catch(() => lost);
    return errcode === '0' && data ? data.domain + data.url : '';
  }
}

const lost = { errcode: '', data: null };
