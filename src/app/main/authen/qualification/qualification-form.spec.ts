import type { Qualification } from '../../../../../contract/members/creator_auth';
import { complaintAbout, saveRequest } from './qualification-form';
import { furtherPictures } from './qualification-states';

const typed = { name: '证书', certify_name: 'accountant', introduce_content: ' ' };

it.each([
  [{ name: '' }, 'authen.label.inputName'],
  [{ certify_name: '', introduce_content: '' }, 'authen.label.selectCode'],
  [{ introduce_content: '' }, 'authen.label.inputIntroduce'],
  [{}, undefined],
])('asks for what is missing first: %o', (missing, complaint) => {
  expect(complaintAbout({ ...typed, ...missing })).toBe(complaint);
});

it('sends the pictures of a record back without gaps, and its files, which nobody can change', () => {
  const before = {
    id: '7',
    uid: '3',
    status: '4',
    img1: 'a',
    img2: '',
    img3: 'c',
    img4: '',
    img5: '',
  } as Qualification;
  const pictures = { hyperlinks: [], trade_log: ['t'], file_url: ['f.pdf'], img: furtherPictures(before) };
  const { img1, img2, img3, trade_log1, file_url1, hyperlinks1, status } = saveRequest(typed, pictures, before);
  expect([img1, img2, img3, trade_log1, file_url1, hyperlinks1, status]).toEqual([
    ...['a', 'c', undefined, 't', 'f.pdf', undefined, '4'],
  ]);
  expect(saveRequest(typed, { ...pictures, file_url: [] })).toMatchObject({ id: '', uid: '', endtime: null });
});
