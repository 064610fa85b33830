export enum EGroupPrivacy {
  None = 'None',
  Public = 'Public',
  Private = 'Private',
  Closed = 'Closed',
}

export enum EBoardPrivacy {
  None = 'None',
  Public = 'Public',
  Private = 'Private',
}

/** A group's place in the user's group list. */
export enum EGroupPriority {
  None = 'None',
  Pinned = 'Pinned',
  Normal = 'Normal',
  Hidden = 'Hidden',
}

/** Order of the user's group list; the chosen value is stored on the device. */
export enum EMyGroupsSort {
  mostVisited = 'most-visited',
  alphabetical = 'alphabetical',
  recent = 'recently-joined',
}

/** A member's role in a group. */
export enum ERole {
  None = 'None',
  Owner = 'Owner',
  Admin = 'Admin',
  Membership = 'Membership',
}

/** A user's membership state in a group. */
export enum EMemberStatus {
  None = 'None',
  Requested = 'Requested',
  Invited = 'Invited',
  Enabled = 'Enabled',
  Disabled = 'Disabled',
  Banned = 'Banned',
}

/** Order of a member list. */
export enum EMemberSortCriteria {
  None = 'None',
  FirstName = 'FirstName',
  LastName = 'LastName',
  Position = 'Position',
  JerseyNumber = 'JerseyNumber',
  RecentlyJoined = 'RecentlyJoined',
}

/** Topic of a board post. */
export enum EBoardPostTopic {
  General = 'General',
  RecruitingPlayers = 'RecruitingPlayers',
  FreeAgentPlayer = 'FreeAgentPlayer',
  TryoutOrRegistration = 'TryoutOrRegistration',
  LookingForScrimmage = 'LookingForScrimmage',
  ClubNTeamPromotion = 'ClubNTeamPromotion',
  TournamentNLeague = 'TournamentNLeague',
  LookingForCoaches = 'LookingForCoaches',
}

/** What a board-post tag points to. */
export enum EBoardPostTagType {
  Group = 'Group',
  Event = 'Event',
}
