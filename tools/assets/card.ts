/** Stands where the photo of a bank card will be. */
export const cardPlace = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 343 212"><rect width="343" height="212" fill="#cfd9ea"/>
<path d="M0 152c90-8 230-60 343-64v124H0z" fill="#bccae0"/><rect x="28" y="66" width="44" height="34" rx="6" fill="#e9cf96"/>
<path d="M28 83h44M50 66v34" stroke="#cdb074" stroke-width="2"/><g fill="#f6f8fc"><rect x="28" y="24" width="92" height="14" rx="7"/>
<rect x="28" y="118" width="62" height="13" rx="6"/><rect x="102" y="118" width="62" height="13" rx="6"/>
<rect x="176" y="118" width="62" height="13" rx="6"/><rect x="250" y="118" width="62" height="13" rx="6"/></g></svg>`;
