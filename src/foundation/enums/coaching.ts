export enum ECoachGender {
  None = 'None',
  Male = 'Male',
  Female = 'Female',
}

export enum ECoachingExperience {
  None = 'None',
  OneYears = 'OneYears',
  TwoYears = 'TwoYears',
  ThreeYears = 'ThreeYears',
  FourYears = 'FourYears',
  FiveYears = 'FiveYears',
  SixYears = 'SixYears',
  SevenYears = 'SevenYears',
  EightYears = 'EightYears',
  NineYears = 'NineYears',
  TenYears = 'TenYears',
  OverTenYears = 'OverTenYears',
  OverFifteenYears = 'OverFifteenYears',
  OverTwentyYears = 'OverTwentyYears',
}

export enum EClientAgeGroups {
  None = 'None',
  AllAges = 'AllAges',
  BetweenThreeAndFive = 'BetweenThreeAndFive',
  BetweenSixAndTen = 'BetweenSixAndTen',
  BetweenElevenAndFourteen = 'BetweenElevenAndFourteen',
  BetweenFifteenAndEighteen = 'BetweenFifteenAndEighteen',
  BetweenNineteenAndTwentyTwo = 'BetweenNineteenAndTwentyTwo',
  OverTwentyThree = 'OverTwentyThree',
}

export enum ECoachingPosition {
  None = 'None',
  Forward = 'Forward',
  Midfield = 'Midfield',
  Defense = 'Defense',
  Goalkeeper = 'Goalkeeper',
}

/** Coaching specialties. */
export enum ESpecialItems {
  None = 'None',
  Agility = 'Agility',
  CornerKicks = 'CornerKicks',
  Crossing = 'Crossing',
  Dribbling = 'Dribbling',
  FirstTouch = 'FirstTouch',
  FreeKicks = 'FreeKicks',
  GoalKicks = 'GoalKicks',
  Heading = 'Heading',
  Kicks = 'Kicks',
  OneOnOnes = 'OneOnOnes',
  OneTouch = 'OneTouch',
  Passing = 'Passing',
  PenaltyKicks = 'PenaltyKicks',
  Shooting = 'Shooting',
  Throwins = 'Throwins',
}

export enum ECourseType {
  None = 'None',
  InPerson = 'InPerson',
  Online = 'Online',
}

export enum EPreferredDays {
  None = 'None',
  Monday = 'Monday',
  Tuesday = 'Tuesday',
  Wednesday = 'Wednesday',
  Thursday = 'Thursday',
  Friday = 'Friday',
  Saturday = 'Saturday',
  Sunday = 'Sunday',
}

export enum EPreferredTimes {
  None = 'None',
  SixToNineAM = 'SixToNineAM',
  NineToTwelveAM = 'NineToTwelveAM',
  TwelveToThreePM = 'TwelveToThreePM',
  ThreeToSixPM = 'ThreeToSixPM',
  SixToNinePM = 'SixToNinePM',
  NineToTwelvePM = 'NineToTwelvePM',
}
