/** Which answerers somebody looks for; "" where nothing was chosen. */
export interface QaCastingFilter {
  keyword: string;
  /** Bands of prices and of numbers of consultations. */
  price: string;
  consultation: string;
  /** A subject in the reader's language. */
  label: string;
  /** The fewest stars. */
  evaluate: string;
}

/** Whether questions to an answerer cost coins, and how many. */
export interface QaCharge {
  is_charge: boolean;
  /** As typed. */
  dianquan: string;
}
