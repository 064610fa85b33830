export const buttonHeight = { extraLarge: 45, large: 40, medium: 32, small: 24 } as const;

export type ButtonSize = keyof typeof buttonHeight;
