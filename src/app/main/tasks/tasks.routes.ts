import type { Routes } from '@angular/router';

/** Tasks, levels, titles, birthdays and invitations. */
export const routes: Routes = [
  { path: 'task', loadComponent: () => import('./task-center/task-center.page').then((m) => m.TaskCenterPage) },
  { path: 'userlevel', loadComponent: () => import('./level/user-level.page').then((m) => m.UserLevelPage) },
  {
    path: 'experience-details',
    loadComponent: () => import('./gains/experience-details.page').then((m) => m.ExperienceDetailsPage),
  },
  {
    path: 'integral-details',
    loadComponent: () => import('./gains/integral-details.page').then((m) => m.IntegralDetailsPage),
  },
  {
    path: 'achievement',
    loadComponent: () => import('./achievement/achievement-wall.page').then((m) => m.AchievementWallPage),
  },
  { path: 'group-task', loadComponent: () => import('./group-task/group-task.page').then((m) => m.GroupTaskPage) },
  {
    path: 'group-task/group-task-rule',
    loadComponent: () => import('./group-task/group-task-rule.page').then((m) => m.GroupTaskRulePage),
  },
  {
    path: 'birthday',
    loadComponent: () => import('./birthday/birthday-reward.page').then((m) => m.BirthdayRewardPage),
  },
  {
    path: 'invitation/index',
    loadComponent: () => import('./invitation/invitation-index.page').then((m) => m.InvitationIndexPage),
  },
  {
    path: 'invitation/record',
    loadComponent: () => import('./invitation/invitation-record.page').then((m) => m.InvitationRecordPage),
  },
];
