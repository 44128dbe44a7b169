/** What the community home asks for besides its posts. */
export const bundleQuery = {
  type: '3',
  specialtopic_page: '1',
  specialtopic_pageSize: '15',
  specialtopic_order_by: 'new',
  course_page: '1',
  course_pageSize: '10',
  living: '1',
  order_by: 'hot',
  title: '',
  keyword: '',
  page: 1,
  pageSize: 8,
};

/** The recommended posts, until the reader goes on or pulls. */
export const firstPageQuery = {
  page: 1,
  pageSize: 30,
  keyword: '',
  sort: 'recommend',
  topic_title: '',
  public_group: '',
  author_uid: '',
  type: '',
  update_data: '',
};
