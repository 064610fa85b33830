import * as z from 'zod';
import { EPhotoContainer, EPhotoSize } from '@/foundation/enums';

/** An uploaded picture in the body of a call, as the upload returned it. */
export const photoBody = z.object({
  id: z.int(),
  name: z.string(),
  extension: z.string().nullish(),
  container: z.enum(EPhotoContainer),
  size: z.enum(EPhotoSize),
});

export const optionalPhotoBody = photoBody.nullish().transform((photo) => photo ?? undefined);
