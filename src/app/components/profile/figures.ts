/** What is counted of everybody, in the order in which it is shown. */
export const figures = [
  { name: 'article', label: 'ucenter.text.post' },
  { name: 'attention', label: 'ucenter.text.attention' },
  { name: 'fans', label: 'ucenter.text.fans' },
  { name: 'collect_article', label: 'ucenter.text.collect' },
  { name: 'collect_edu_course', label: 'ucenter.text.course' },
] as const;

export type Figure = (typeof figures)[number]['name'];
