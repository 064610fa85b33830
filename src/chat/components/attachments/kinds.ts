/*
 * Decides how an attachment is drawn, from its type and the fields it has, and which picture
 * stands for a file's MIME type. `sortAttachments` goes by the type alone, so an attachment that
 * has nothing to draw must pass through `asShown` first to land among the files.
 */
import type { ChatAttachmentInfo } from '../../records';

/**
 * A type that is not known here, or is missing, counts as a card. An image with a link is a card
 * too, since a gallery tile has no place for the link.
 */
export function kindOf({ type, title_link, og_scrape_url }: ChatAttachmentInfo) {
  if (type === 'image') return title_link || og_scrape_url ? 'card' : 'image';
  if (type === 'video') return 'media';
  return type === 'file' || type === 'audio' || type === 'product' ? type : 'card';
}

/** An attachment that has no view, such as a recording, shows as a file, so that no message looks empty. */
export function asShown(attachment: ChatAttachmentInfo): ChatAttachmentInfo {
  const { image_url, thumb_url, asset_url, title, text, title_link, og_scrape_url } = attachment;
  // One entry for each result of `kindOf`, of which only the truthiness counts. A video with an
  // `asset_url` but no `image_url` becomes a file, and so does a card that has only a title and an
  // `asset_url`. A replaced attachment has a title, so a second pass leaves it alone.
  const hasView = {
    image: true,
    file: title,
    media: asset_url && image_url,
    card: image_url || thumb_url || title_link || og_scrape_url || (!asset_url && (title || text)),
    audio: false,
    product: false,
  };
  return hasView[kindOf(attachment)] ? attachment : { ...attachment, type: 'file', title: title || 'Attachment' };
}

/** A message draws its files as one group, its plain pictures as one gallery, and each of the others by itself. */
export const sortAttachments = (attachments: ChatAttachmentInfo[]) => ({
  files: attachments.filter((attachment) => kindOf(attachment) === 'file'),
  images: attachments.filter((attachment) => kindOf(attachment) === 'image'),
  others: attachments.filter((attachment) => !['file', 'image'].includes(kindOf(attachment))),
});

/**
 * Rounds up, so 2049 bytes are 3 KB. Zero gives '0 KB', while an unknown size leaves the number
 * out.
 */
export const fileSizeText = (bytes?: number | null) => `${bytes == null ? '' : Math.ceil(bytes / 1024)} KB`;

const OFFICE = 'application/vnd.openxmlformats-officedocument';
const OPEN_DOCUMENT = 'application/vnd.oasis.opendocument';

/**
 * Types are compared whole and with their case, so 'APPLICATION/PDF' or a type with a parameter
 * after it matches nothing here. The mapped lists only save typing: '-template' gives the
 * OpenDocument type ending in 'spreadsheet-template'.
 */
const MIME_TYPES = {
  pdf: ['application/pdf'],
  spreadsheet: [
    'text/csv',
    'application/vnd.ms-excel',
    ...['sheet', 'template'].map((form) => `${OFFICE}.spreadsheetml.${form}`),
    ...['sheet', 'template', 'addin'].map((form) => `application/vnd.ms-excel.${form}.macroEnabled.12`),
    ...['', '-template', '-flat-xml'].map((form) => `${OPEN_DOCUMENT}.spreadsheet${form}`),
  ],
  presentation: [
    'application/vnd.ms-powerpoint',
    ...['presentation', 'template', 'slideshow'].map((form) => `${OFFICE}.presentationml.${form}`),
    ...['addin', 'presentation', 'template', 'slideshow'].map(
      (form) => `application/vnd.ms-powerpoint.${form}.macroEnabled.12`,
    ),
    ...['', '-template', '-flat-xml'].map((form) => `${OPEN_DOCUMENT}.presentation${form}`),
  ],
  archive: [
    ...['zip', 'gzip', 'vnd.rar', 'x-7z-compressed', 'x-archive', 'x-tar', 'x-compress'],
    ...['x-bzip', 'x-lzip', 'x-lz4', 'x-lzma', 'x-lzop', 'x-xz', 'x-webarchive'],
  ].map((form) => `application/${form}`),
};

/**
 * 'document' has no list above because it is the fallback. A new key there becomes a `FilePicture`
 * by itself.
 */
export type FilePicture = keyof typeof MIME_TYPES | 'document';

/** Texts, source code and whatever is unknown count as documents. */
export const mimeTypeToIcon = (mimeType = ''): FilePicture =>
  (Object.keys(MIME_TYPES) as (keyof typeof MIME_TYPES)[]).find((picture) => MIME_TYPES[picture].includes(mimeType)) ??
  'document';
