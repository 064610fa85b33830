import { ImageWrapper } from '@/ui/images/ImageWrapper';

const ROUND = { overflow: 'hidden' } as const;

/** A round picture in a list. A missing or invalid address shows the placeholder. */
export const MemberPhoto = ({ photo }: { photo?: string | null }) => (
  <ImageWrapper borderRadius={22} height={44} photoUrl={photo} style={ROUND} type="avatar" width={44} />
);
