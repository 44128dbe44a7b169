import { Pipe, type PipeTransform } from '@angular/core';
import { grouped } from '../utils/grouped';

/** `{{ data.total_readnum | grouped }}` */
@Pipe({ name: 'grouped' })
export class GroupedPipe implements PipeTransform {
  transform = grouped;
}
