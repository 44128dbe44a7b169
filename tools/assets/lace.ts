const petals = 56;

/** A wheel of ellipses, as on banknotes: behind the balance of the wallet. */
export const lace = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200"><g fill="none" stroke="#f2c35b" stroke-width=".4">${Array.from(
  { length: petals },
  (_, petal) =>
    `<ellipse cx="100" cy="52" rx="13" ry="42" transform="rotate(${((petal * 360) / petals).toFixed(1)} 100 100)"/>`,
).join('')}</g></svg>`;
