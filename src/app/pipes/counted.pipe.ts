import { Pipe, type PipeTransform } from '@angular/core';
import { counted } from '../utils/counted';

/** `{{ post.readtimes | counted: ' ' + ('community.text.views' | translate) }}` */
@Pipe({ name: 'counted' })
export class CountedPipe implements PipeTransform {
  transform = counted;
}
