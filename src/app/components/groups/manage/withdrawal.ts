/** What the dialog that moves income to the wallet is given. */
export interface GroupWithdrawalData {
  group_id: string;
  groupdate: { /** Gold coins. */ cash_out_gold: string };
}
