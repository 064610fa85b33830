import { type ReactNode, useCallback } from 'react';
import { Boundary } from '@/ui/page/Boundary';

interface RowProps {
  item: unknown;
  draw: () => ReactNode;
}

/** Called by a component of its own, since a boundary only catches what fails below it. */
const Drawn = ({ draw }: Pick<RowProps, 'draw'>) => draw();

/** A row of a list. If its record can't be drawn, the list goes without it. */
export const Row = ({ item, draw }: RowProps) => (
  <Boundary subject={item}>
    <Drawn draw={draw} />
  </Boundary>
);

/** The `renderItem` of a list that draws its rows so. It is as stable as the one given, or all rows would be drawn again. */
export const useRows = <Item, Info extends { item: Item }>(renderItem?: ((info: Info) => ReactNode) | null) =>
  useCallback((info: Info) => <Row draw={() => renderItem?.(info)} item={info.item} />, [renderItem]);
