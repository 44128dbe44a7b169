import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CalmSrcDirective } from '../../../components/common/calm-src/calm-src.directive';
import { FaceChangePipe } from '../../../pipes/face-change.pipe';
import { SafeHtmlPipe } from '../../../pipes/safe-html.pipe';
import { CommonService } from '../../../service/common.service';
import { openPictures } from '../open-pictures';

/** The words of HTML, and its pictures apart. Nothing is loaded or run on the way. */
function partsOf(html: string): { words: string; pictures: string[] } {
  const template = document.createElement('template');
  template.innerHTML = html;
  const images = [...template.content.querySelectorAll('img')];
  const pictures = images.map((image) => image.getAttribute('src') ?? '').filter(Boolean);
  for (const image of images) image.remove();
  return { words: template.content.textContent?.trim() ? template.innerHTML : '', pictures };
}

/**
 * What stands under a question, or an answer in a list: words with faces, then the pictures in a row.
 *   <app-question-words [html]="question.description" isCut />
 */
@Component({
  selector: 'app-question-words',
  imports: [CalmSrcDirective, FaceChangePipe, SafeHtmlPipe, TranslatePipe],
  template: `
    @if (parts().words; as words) {
      <div class="words" [class.cut-2]="lines() === 2" [class.cut-3]="lines() === 3">
        <div [innerHTML]="words | faceChange: 'small' | safeHtml"></div>
      </div>
    }
    @if (parts().pictures.length) {
      <div class="pics">
        @for (picture of parts().pictures.slice(0, most()); track $index) {
          <button
            type="button"
            class="pic"
            [attr.aria-label]="'community.text.chosenPicture' | translate: { number: $index + 1 }"
            (click)="open($event, $index)"
          >
            <img alt="" [calmSrc]="picture + thumbnail" />
          </button>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      overflow-wrap: anywhere;
    }
    .words {
      white-space: pre-line;
    }
  `,
})
export class QuestionWordsComponent {
  private readonly openPictures = openPictures(inject(CommonService));
  readonly html = input.required<string>();
  /** Pictures that stand in no text. */
  readonly img = input<readonly string[]>([]);
  /** Of words; 0 shows them all. */
  readonly lines = input<0 | 2 | 3>(0);
  readonly most = input(9);

  protected readonly thumbnail = '?x-oss-process=image/resize,limit_0,m_fill,w_240,h_240/quality,q_90';
  protected readonly parts = computed(() => {
    const { words, pictures } = partsOf(this.html());
    return { words, pictures: [...pictures, ...this.img()] };
  });

  /** The text around it leads elsewhere. */
  protected open(event: Event, index: number): void {
    event.stopPropagation();
    this.openPictures({ pictures: this.parts().pictures, index });
  }
}
