/*
 * Calls the seeders one after another, in an order on which later ones rely, since they look up
 * rows that earlier ones wrote. Ages are planted first, then scattered over uneven minutes, and
 * the last steps work on the scattered times.
 */
import type { Database } from '../db/database.ts';
import { seedCertifications } from './certifications.ts';
import { seedChats } from './chats.ts';
import { seedEntries } from './contests.ts';
import { seedDeeds, seedInvitations } from './deeds.ts';
import { seedDrafts } from './drafts.ts';
import { seedGoods } from './goods.ts';
import { seedNotices } from './notices.ts';
import { seedPages } from './pages.ts';
import { seedPeople, seedSignIns } from './people.ts';
import { returnBounties, seedCommunity } from './posts.ts';
import { seedSupport } from './support.ts';
import { scatterTimes } from './times.ts';
import { seedTitles } from './titles.ts';
import { roundTopUps } from './top-ups.ts';
import { seedTrade } from './trade.ts';
import { seedCopies } from './trade/copies.ts';
import { seedVersions } from './versions.ts';
import { seedWallets } from './wallets.ts';

/** Fills a new world. The same on every machine; times count back from `now`. */
export async function seed(db: Database, now: number): Promise<void> {
  // Awaited before the rest, because seedTrade takes the password for its accounts from the users.
  await seedPeople(db, now);
  seedGoods(db, now);
  seedPages(db, now);
  seedTitles(db, now);
  seedSupport(db);
  seedTrade(db, now);
  seedCommunity(db, now);
  // Needs the signal accounts and orders of seedTrade, which it copies.
  seedCopies(db, now);
  seedChats(db, now);
  seedEntries(db, now);
  seedDrafts(db, now);
  seedNotices(db, now);
  seedVersions(db, now);
  seedWallets(db, now);
  seedInvitations(db, now);
  await seedCertifications(db, now);
  // Rewrites what is in the tables by now; rows planted later keep their exact times. A second run
  // would shift everything again.
  scatterTimes(db, now);
  // What has hours of its own, or follows from all others.
  returnBounties(db, now);
  // Computes each user's coins anew from the moves that exist at this point, and reads them in
  // order of time, so it has to follow the scattering.
  roundTopUps(db, now);
  seedSignIns(db, now);
  seedDeeds(db, now);
}
