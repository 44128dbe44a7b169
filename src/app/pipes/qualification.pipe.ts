import { Pipe, type PipeTransform } from '@angular/core';
import { getQualificationNameByCode } from '../utils/qualifications';

@Pipe({ name: 'qualification', pure: false })
export class QualificationPipe implements PipeTransform {
  transform(code: string): string {
    return getQualificationNameByCode(code);
  }
}
