export enum ESportsType {
  None = 'None',
  Soccer = 'Soccer',
  Baseball = 'Baseball',
  Basketball = 'Basketball',
  Football = 'Football',
  IceHockey = 'IceHockey',
  Lacrosse = 'Lacrosse',
  Softball = 'Softball',
  Volleyball = 'Volleyball',
  Tennis = 'Tennis',
}

export enum ESports {
  Soccer = 0,
  Basketball = 1,
  Football = 2,
  Baseball = 3,
  Tennis = 4,
  Softball = 5,
}

export enum ESportsInterests {
  Soccer = 0,
  Basketball = 1,
  Football = 2,
  Baseball = 3,
  Tennis = 4,
  UltimateFrisbee = 5,
  Rugby = 6,
  Lacrosse = 7,
  Running = 8,
  Golf = 9,
  Yoga = 10,
  Pilates = 11,
  IceHockey = 12,
  FieldHockey = 13,
  Skateboarding = 14,
  Volleyball = 15,
  Cricket = 16,
  PingPong = 17,
  Skiing = 18,
  Squash = 19,
  Bowling = 20,
  Cycling = 21,
  Crossfit = 22,
  Hiking = 23,
  Badminton = 24,
  Boxing = 25,
  UltimateSports = 26,
  Foosball = 27,
  Dodgeball = 28,
  Paintball = 29,
}

/** Kind of event. */
export enum EEvent {
  Event = 'Event',
  Pickup = 'Pickup',
  Tryout = 'Tryout',
  Training = 'Training',
  Clinic = 'Clinic',
  Camp = 'Camp',
}

/** Audience of an event. */
export enum EEventType {
  PublicEvent = 'PublicEvent',
  GroupEvent = 'GroupEvent',
  Game = 'Game',
  PrivateEvent = 'PrivateEvent',
}

export enum EGroupType {
  Pickup = 'PickupGroup',
  SportsGroup = 'SportsGroup',
  Team = 'Team',
  Club = 'Club',
  LeagueTournament = 'LeagueAndTournament',
  ClubLeague = 'ClubAndLeague',
  Facility = 'Facility',
  Training = 'Training',
  Fitness = 'Fitness',
  Other = 'Other',
}

export enum EGroup {
  Team = 0,
  Club = 1,
}

/** Kind of group in a legacy post. */
export enum EPostGroup {
  Team = 0,
  Club = 1,
}

/** Kind of event in a legacy post. */
export enum EPostEvent {
  Tournament = 'Tournament',
  League = 'League',
}

/** Legacy post kind, in push metadata postType. */
export enum EPost {
  Group = 0,
  Event = 1,
}

/** Playing surface. */
export enum EField {
  SyntheticGrass = 'SyntheticGrass',
  NaturalGrass = 'NaturalGrass',
  HardGround = 'HardGround',
  Sand = 'Sand',
}

/** What an event venue offers. */
export enum EAmenity {
  Outdoor = 'Outdoor',
  Indoor = 'Indoor',
  Balls = 'Balls',
  Pinnies = 'Pinnies',
  RegularGoals = 'RegularGoals',
  MiniGoals = 'MiniGoals',
  Lines = 'Lines',
  Referees = 'Referees',
  Lights = 'Lights',
  FoodAndBeverage = 'FoodAndBeverage',
  Parking = 'Parking',
  Music = 'Music',
  Locker = 'Locker',
  Shower = 'Shower',
  Bleachers = 'Bleachers',
}
