import { operation, optionalText, page, pageSize, requestId } from '../define.ts';

export interface InvitationCode {
  code: string;
  /** Of its campaign; "" without one. */
  title: string;
  /** How often it can still be used; in the list of used ones how often it was. */
  remain: string;
  /** Unix seconds; "" for good. */
  end_time: string;
  /** What a successful invitation earns; "" for nothing. */
  invite_award: string;
  /** Opens the registration with this code; "" once the code is over. */
  share_url: string;
  /** "2" its campaign runs, "3" it's over, "1" it has no end. */
  activity_status: '1' | '2' | '3';
  /** "1" ordinary, "2" for a limited time, "3" for a campaign. */
  type: '1' | '2' | '3';
}

export interface InvitationCodeGroup {
  type: InvitationCode['type'];
  code_data: InvitationCode[];
}

export const invitationCode = {
  /** Those that can still be used. */
  'members/invitation_code/get_my_code': operation<InvitationCodeGroup[]>()({}),
  'members/invitation_code/generated_code': operation<null>()({ request_id: requestId }),
  /** "" all, "0" not used yet, "1" used, "2" over. */
  'members/invitation_code/my_code_history': operation<InvitationCode[]>()({ page, pageSize, type: optionalText }),
};
