/*
 * Fills a list with 1,000 rows and shows the title of the last pressed one above it.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { GenericText } from '../../atoms/GenericText';
import { MainList } from '../../lists/MainList';
import { Shown } from '../Shown';

/**
 * Built once, when the module loads. The last row is 'TOKEN 999', with 999 * 1.5 shown as
 * '1,498.5'.
 */
const rows = Array.from({ length: 1000 }, (_, index) => ({
  img: ImageUri.kovaCoinSmall,
  imgS: ImageUri.ethLogo,
  t1: `TOKEN ${index}`,
  label: 'ETH',
  t2: '$1.5',
  t3: (index * 1.5).toLocaleString('en-US'),
  t4: '$3',
}));

/** A thousand rows, of which only those in view are rendered. */
export function LongList() {
  const [pressed, press] = useState('');
  // Held in state so that the array and its actions stay the same objects when a press renders
  // this again. Otherwise each press would hand the list 1,000 new rows.
  const [list] = useState(() => rows.map((row) => ({ ...row, action: () => press(row.t1) })));
  return (
    <Shown as="MainList with 1,000 rows">
      <GenericText text={pressed} testId="pressed_row" />
      <MainList testId="long" list={list} />
    </Shown>
  );
}
