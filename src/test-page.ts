/** A page that is gone can load nothing more: what a test has left under way arrives before. */
afterAll(() => vi.dynamicImportSettled());
