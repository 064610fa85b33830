/*
 * Renders the selected group's description unabridged, since `isWhole` starts `AboutUs` expanded,
 * and puts a notice in its place when the description is empty or absent.
 */
import { SelectedGroup } from '@/groups/shared/SelectedGroup';
import { Container } from '@/ui/layout/grid';
import { Notice } from '@/ui/page/Notice';
import { AboutUs } from './info-sections';

/** The whole description of the selected group. */
export default function AboutGroupScreen() {
  return (
    <SelectedGroup>
      {({ description }) => (
        <Container>
          {description ? <AboutUs description={description} isWhole /> : <Notice text="No description" />}
        </Container>
      )}
    </SelectedGroup>
  );
}
