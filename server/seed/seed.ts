import type { Database } from '../db/database.ts';
import { seedCertifications } from './certifications.ts';
import { seedChats } from './chats.ts';
import { seedEntries } from './contests.ts';
import { seedDeeds } from './deeds.ts';
import { seedDrafts } from './drafts.ts';
import { seedGoods } from './goods.ts';
import { seedNotices } from './notices.ts';
import { seedPages } from './pages.ts';
import { seedPeople } from './people.ts';
import { seedCommunity } from './posts.ts';
import { seedSupport } from './support.ts';
import { seedTitles } from './titles.ts';
import { seedTrade } from './trade.ts';
import { seedCopies } from './trade/copies.ts';
import { seedVersions } from './versions.ts';
import { seedWallets } from './wallets.ts';

/** Fills a new world. The same on every machine; times count back from `now`. */
export async function seed(db: Database, now: number): Promise<void> {
  await seedPeople(db, now);
  seedGoods(db, now);
  seedPages(db, now);
  seedTitles(db, now);
  seedSupport(db);
  seedTrade(db, now);
  seedCommunity(db, now);
  seedCopies(db, now);
  seedChats(db, now);
  seedEntries(db, now);
  seedDrafts(db, now);
  seedNotices(db, now);
  seedVersions(db, now);
  seedWallets(db, now);
  seedDeeds(db, now);
  await seedCertifications(db, now);
}
