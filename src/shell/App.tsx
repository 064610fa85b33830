import { TextHead } from '@/ui/text/texts';

export function App() {
  return <TextHead>Quorvel</TextHead>;
}
