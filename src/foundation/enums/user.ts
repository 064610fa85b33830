/** The `locationType` of a place in a profile. */
export enum EUserLocation {
  LivesIn = 0,
  BirthPlace = 1,
}

/** Groups of notification settings. */
export enum EUserSetting {
  Chat = 'Chat',
  GroupAndEvent = 'GroupAndEvent',
  General = 'General',
  Board = 'Board',
}

/** Kinds of user in the `subscribers` of a subscription record. */
export enum ESubscriberType {
  Player = 'Player',
  CoachingStaffAndClubManager = 'CoachingStaffAndClubManager',
  ParentAndGuardian = 'ParentAndGuardian',
  LeagueOrTournamentOrganizer = 'LeagueOrTournamentOrganizer',
  AllUsers = 'AllUsers',
  GroupAdmins = 'GroupAdmins',
}

/** Interest topics in the `topics` of a subscription record. */
export enum ETopicType {
  Adult_PickupsAndEvents = 'Adult_PickupsAndEvents',
  // Spelled so by the back end.
  Adult_TryoutsClinicksAndCamps = 'Adult_TryoutsClinicksAndCamps',
  Adult_TeamsAndClubs = 'Adult_TeamsAndClubs',
  Adult_TournamentsAndLeagues = 'Adult_TournamentsAndLeagues',
  Adult_NewGroupSuggestion = 'Adult_NewGroupSuggestion',
  Youth_EventsIncludingLeaguesAndTournaments = 'Youth_EventsIncludingLeaguesAndTournaments',
  Youth_GroupsIncludingTeamsAndClubs = 'Youth_GroupsIncludingTeamsAndClubs',
}

export enum ESurvey {
  User = 0,
  Organizer = 1,
}

export enum EHeightUnits {
  Inch = 0,
  Centimeter = 1,
}

export enum EWeightUnits {
  Pound = 0,
  Kilogram = 1,
}

export enum EBats {
  Left = 0,
  Right = 1,
  Both = 2,
}

export enum EThrows {
  Left = 0,
  Right = 1,
  Both = 2,
}

export enum EFooted {
  Left = 0,
  Right = 1,
  Both = 2,
}

export enum EHanded {
  Left = 0,
  Right = 1,
  Both = 2,
}
