import { type Flag, id, operation } from '../define.ts';

/** The chat group of a circle. */
export interface GroupChatLink {
  id: string;
  name: string;
  /** "1": the viewer is in it. */
  join_in: Flag;
}

export const circleChat = {
  /** The owner of a circle makes its chat group, a member joins it. */
  'wchat/wgroup/cgroup_to_wgroup': operation<GroupChatLink>()({ cgroup_id: id }),
};
