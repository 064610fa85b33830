import { jwtDecode } from 'jwt-decode';

/** The address in Apple's identity token; empty when the token cannot be read. Whether it is genuine is for the server to check. */
export function getEmailFromApple(identityToken: string): string | undefined {
  try {
    return jwtDecode<{ email?: string }>(identityToken).email;
  } catch {
    return '';
  }
}
