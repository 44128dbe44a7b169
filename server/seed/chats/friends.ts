/**
 * Holds friend lists, remarks, pins and friend requests as plain tables of user ids. `seedFriends`
 * turns them into rows, and the bench chat takes its members from the list of 1001.
 */
const [xiaoman, zhixia, yiming, service] = [1001, 1002, 1003, 1006] as const;

/** Friends of the accounts to sign in with, besides those with whom they chat. */
export const friendships: Record<number, readonly number[]> = {
  [xiaoman]: [
    1102, 1105, 1112, 1201, 1205, 1210, 1301, 1303, 1502, 1506, 1507, 1510, 1511, 1517, 1519, 1523, 1526, 1530, 1537,
    1542, 1545, 1551, 1559, 1562, 1578, 1585,
  ],
  [zhixia]: [1101, 1105, 1111, 1302, 1304, 1501, 1543],
  [yiming]: [1101, 1201, 1206, 1223, 1552],
  [service]: [1409, 1410],
};

/** How somebody calls a friend. */
export const remarks: readonly [uid: number, friend: number, remark: string][] = [
  [xiaoman, 1501, '阿杰（同学）'],
  [xiaoman, 1537, '读研报的小马'],
];

/**
 * Marks a friendship that must already exist; this one is not in the list above but comes from the
 * private talk with 1101.
 */
export const pinnedFriends: readonly [uid: number, friend: number][] = [[xiaoman, 1101]];

/** The latest last. */
export const requests: readonly [from: number, to: number, hoursAgo: number, words: string, status: '0' | '1' | '2'][] =
  [
    [xiaoman, 1502, 80, '同名的缘分', '2'],
    [1505, xiaoman, 38, '你好，我是周末一起读研报的', '1'],
    [xiaoman, 1303, 14, '晚上的直播里提过问的小满', '0'],
    [1206, xiaoman, 5, '我在交流圈看过你的计划表，想请教一下仓位怎么分。', '0'],
    [1524, xiaoman, 1, '考证路上找个伴', '0'],
    [1511, zhixia, 3, '何老师好，想请教一个数据口径的问题', '0'],
    [1552, 1003, 9, '', '0'],
  ];
