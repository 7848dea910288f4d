/*
 * Renders the list component with its heading, icons, menu, search and tabs, then with dates,
 * without rows and without an outline. The first list is controlled from here: tab, menu and
 * search are separate states, passed down together with the actions that change them. Its rows
 * come from the shared samples and stay the same whichever tab or menu entry is chosen.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { MainList } from '../../lists/MainList';
import { activity, holdings } from '../samples';
import { Shown } from '../Shown';

export function Lists() {
  const { langText } = useLang();
  const [tab, setTab] = useState(0);
  // The filter icon toggles this, while `close` and the menu entries set it to false. Choosing an
  // entry therefore closes the menu and leaves 'All' marked as selected.
  const [isMenuOpen, setMenuOpen] = useState(false);
  // Decides only whether the search is shown. The searched text isn't kept here.
  const [isSearched, setSearched] = useState(false);
  // Only the first title follows the language. The selected tab is remembered by its index, so a
  // change of language doesn't move the selection.
  const tabs = [langText.Tokens, 'RWAs', 'NFTs'];
  return (
    <>
      <Shown as="MainList">
        <MainList
          testId="holdings"
          listHeading="Holdings"
          topIconsLeft={[
            { icon: ImageUri.filterIcon, action: () => setMenuOpen(!isMenuOpen), testId: 'holdings_menu' },
          ]}
          topModalLeft={{
            open: isMenuOpen,
            close: () => setMenuOpen(false),
            modalData: [
              { t1: 'All', selected: true, action: () => setMenuOpen(false) },
              { t1: 'Hide small', t2: 'Under $1', icon: ImageUri.visibilityEyeOff, action: () => setMenuOpen(false) },
              { t1: 'Newest first', action: () => setMenuOpen(false) },
            ],
          }}
          topIconsRight={[
            { icon: ImageUri.searchIcon, action: () => setSearched(!isSearched), testId: 'holdings_search' },
            { icon: ImageUri.addIcon },
          ]}
          showSearch={isSearched}
          tabs={tabs.map((text, index) => ({ text, selected: index === tab, action: () => setTab(index) }))}
          list={holdings}
        />
      </Shown>
      <Shown as="MainList with dates and texts beside its icons">
        <MainList
          testId="activity"
          topIconsLeft={[{ icon: ImageUri.filterIcon, iconText: 'Filter by Token' }]}
          topIconsRight={[{ icon: ImageUri.calenderIcon, iconText: 'Select Date' }]}
          showSearch={false}
          list={activity}
        />
      </Shown>
      <Shown as="MainList without rows">
        <MainList testId="empty" list={[]} />
      </Shown>
      <Shown as="MainList without outline">
        <MainList testId="plain" noOutline list={holdings.slice(0, 2)} />
      </Shown>
    </>
  );
}
