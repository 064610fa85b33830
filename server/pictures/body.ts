import * as z from 'zod';
import { EPhotoContainer, EPhotoSize } from '@/foundation/enums';

/** A stored picture in the body of a call, as its upload was answered. */
export const photoBody = z.object({
  id: z.int(),
  name: z.string(),
  extension: z.string().nullish(),
  container: z.enum(EPhotoContainer),
  size: z.enum(EPhotoSize),
});
