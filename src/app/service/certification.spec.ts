import { TestBed } from '@angular/core/testing';
import { Observable, type Subscriber } from 'rxjs';
import type { ApiResponse } from '../../../contract/define';
import type { CertificationStatus } from '../../../contract/members/creator_auth';
import { storage } from '../utils/storage';
import { Certification } from './certification';
import { EventService } from './event.service';
import { HttpService } from './http.service';

const statusOf = (creator_status: CertificationStatus['creator_status']): CertificationStatus => ({
  identity_status: '1',
  qualification_status: 'null',
  creator_status,
  institution_status: 'null',
});

it('shows neither what was asked before an application nor what belongs to who has left, and asks nothing for guests', () => {
  storage.write('token', 'first');
  const requests: Subscriber<ApiResponse<CertificationStatus>>[] = [];
  const post = () => new Observable((reader) => void requests.push(reader));
  const getToken = () => storage.read('token');
  TestBed.configureTestingModule({ providers: [{ provide: HttpService, useValue: { post, getToken } }] });
  const certification = TestBed.inject(Certification);
  const events = TestBed.inject(EventService);
  const answer = (creator_status: CertificationStatus['creator_status']) => {
    const reader = requests.at(-1);
    reader?.next({ errcode: '0', msg: '', data: statusOf(creator_status) });
    reader?.complete();
    TestBed.tick();
    return certification.status.record()?.creator_status;
  };

  certification.status.load();
  const before = requests[0];
  certification.tellChanged();
  before?.next({ errcode: '0', msg: '', data: statusOf('null') });
  expect(certification.status.record()).toBeUndefined();
  expect(answer('0')).toBe('0');
  expect(events.uploadCertification.data).toEqual(statusOf('0'));

  certification.status.load();
  storage.write('token', '');
  events.setUploadCertification({});
  expect(answer('1')).toBeUndefined();
  const asked = requests.length;
  certification.status.load();
  expect(requests.length).toBe(asked);
});
