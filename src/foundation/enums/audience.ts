/** Age group of a group. */
export enum EAgeGroup {
  Adult = 'Adult',
  Youth = 'Youth',
  Mixed = 'Mixed',
}

/** Age group of an event. */
export enum EEventAgeGroup {
  AllAges = 'AllAges',
  Adult = 'Adult',
  Youth = 'Youth',
}

/** Age group of a board post. */
export enum EBoardPostAgeGroup {
  AllAges = 'AllAges',
  Adult = 'Adult',
  Youth = 'Youth',
}

/** Legacy age band. */
export enum EAge {
  Adult = 0,
  College = 1,
  U13_U18 = 2,
  U12 = 3,
}

/** Youth age band. */
export enum EYouthGroup {
  None = 'None',
  U18 = 'U18',
  U17 = 'U17',
  U16 = 'U16',
  U15 = 'U15',
  U14 = 'U14',
  U13 = 'U13',
  U12 = 'U12',
  U11 = 'U11',
  U10 = 'U10',
  U9 = 'U9',
  U8 = 'U8',
  U7 = 'U7',
  U6 = 'U6',
  U5 = 'U5',
  Toddler = 'Toddler',
}

/** Who may play. */
export enum EGenderComposition {
  Male = 'Men',
  Female = 'Women',
  Co = 'Coed',
  BoysNGirls = 'BoysAndGirls',
  Boys = 'Boys',
  Girls = 'Girls',
}

/** A member's gender. */
export enum EGenderV510 {
  None = 'None',
  Male = 'Male',
  Female = 'Female',
}

export enum EGender {
  Male = 0,
  Female = 1,
  NonBinary = 2,
  PreferNotToSay = 3,
}

export enum ESkillLevel {
  None = 'None',
  Any = 'Any',
  Beginner = 'Beginner',
  Intermediate = 'Intermediate',
  Competitive = 'Competitive',
}

/** Search radius in miles. */
export enum EDistance {
  Five = 5,
  Ten = 10,
  Fifteen = 15,
  Twenty = 20,
  TwentyFive = 25,
}
