const institutionGids = ['30', '31', '32', '33'];

/** An account of an institution or of its people, by its user group. */
export const isInstitutionLogin = (gid: string | undefined): boolean => institutionGids.includes(gid ?? '');
