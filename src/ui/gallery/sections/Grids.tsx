/*
 * Renders the tile grid with square pictures, with circles in three columns, with large and
 * centred pictures, and without tiles. The first two grids map a short list to tiles, so their
 * tiles differ only in a few fields. State is needed just for the first grid, where the name of
 * the liked app decides which tile gets the liked icon.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { useTheme } from '../../atoms/useTheme';
import { MainGrid } from '../../lists/MainGrid';
import { Shown } from '../Shown';

const nothing = () => undefined;

/**
 * Each row is name, details and picture, in the order in which the `map` callback takes them
 * apart. `as const` keeps the rows as tuples. Without it, each element would have the union of
 * both types, and `image` could be a string as far as the compiler knows.
 */
const apps = [
  ['Aerivo', 'Prayer times in flight', ImageUri.FlightIcon],
  ['Fendox', 'Tokenized Commodities', ImageUri.fendoxLogoIcon],
  ['KOVA Store', 'Spend your crypto every day', ImageUri.kestroAppIcon],
  ['Parvanta', 'Automated portfolios', ImageUri.parvantaLogo],
  ['VEXA Rewards', 'Incentivization rewards', ImageUri.vexaAppIcon],
  ['Zakat Calculator', 'Calculate your zakat', ImageUri.zakatCalculatorAppIcon],
] as const;

export function Grids() {
  const { colors } = useTheme();
  // Holds one name, so liking another app takes the like from the previous one. At first 'Aerivo'
  // gets `LikedIcon` and the other five get `emptyLikeIcon`. Names in `apps` have to be unique, or
  // two tiles would be liked together.
  const [liked, like] = useState('Aerivo');
  return (
    <>
      <Shown as="MainGrid with squares">
        <MainGrid
          imageSquare
          shadow
          maxWidthPer={85}
          data={apps.map(([name, details, image]) => ({
            name,
            details,
            image,
            imageTint: colors.primaryText,
            selectionIcon: name === liked ? ImageUri.LikedIcon : ImageUri.emptyLikeIcon,
            // Sets the name and doesn't toggle it, so pressing the liked tile again leaves it
            // liked.
            selectionIconAction: () => like(name),
            action: nothing,
          }))}
        />
      </Shown>
      <Shown as="MainGrid: circles, three columns">
        <MainGrid
          columns={3}
          shadow
          maxWidthPer={85}
          data={['Africa', 'Asia', 'Europe'].map((name) => ({
            name,
            subName: 'Region',
            details: '12 plans',
            image: ImageUri[name === 'Africa' ? 'africa' : name === 'Asia' ? 'asia' : 'europe'],
            imageTint: colors.primaryText,
            action: nothing,
          }))}
        />
      </Shown>
      <Shown as="MainGrid: large pictures, a picture in the middle">
        <MainGrid
          maxWidthPer={85}
          data={[
            {
              name: 'Gift card',
              details: '$10 - $100',
              image: ImageUri.storeCardsExample,
              imageLarge: true,
              imageLabel: '5 %',
              action: nothing,
            },
            { name: 'Vouchers', image: ImageUri.kestroVouchers, imgCenter: true, action: nothing },
          ]}
        />
      </Shown>
      <Shown as="MainGrid without tiles">
        <MainGrid maxWidthPer={85} data={[]} />
      </Shown>
    </>
  );
}
