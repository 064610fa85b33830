import { useAppSelector } from '@/foundation/store/hooks';
import { selectedGroupOf } from '@/groups/selectors';
import { Container } from '@/ui/layout/grid';
import { Notice } from '@/ui/page/Notice';
import { AboutUs } from './info-sections';

/** The whole description of the selected group. */
export default function AboutGroupScreen() {
  const description = useAppSelector(selectedGroupOf)?.description;
  return (
    <Container>
      {description ? <AboutUs description={description} isWhole /> : <Notice text="No description" />}
    </Container>
  );
}
