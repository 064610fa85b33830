import { Notice } from './Notice';

/** Stands in for a screen that is still to be built. */
export default function NotBuiltYet() {
  return <Notice text="This page is not built yet." />;
}
