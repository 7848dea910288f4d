/*
 * Renders a list whose first entry is a tappable title row and whose second is the content,
 * present only while the local open flag is set. It starts closed. Closing puts `false` in place
 * of the children, which unmounts them, so any state they held is lost by the next opening.
 */
import { useState, type ReactNode } from 'react';
import { ImageUri } from '#/assets/pictures';
import { useTheme } from '#/ui/atoms/useTheme';
import { ListButton } from '#/ui/lists/ListButton';
import { MainList } from '#/ui/lists/MainList';

interface UnfoldingProps {
  title: string;
  subTitle: string;
  testId: string;
  children: ReactNode;
}

/** Accordion: a tap on the title shows or hides the content. */
export function Unfolding({ title, subTitle, testId, children }: UnfoldingProps) {
  const { colors } = useTheme();
  const [isOpen, setOpen] = useState(false);
  return (
    <MainList
      style={{ marginBottom: 16 }}
      customElements={[
        <ListButton
          key="title"
          testId={testId}
          t1={title}
          t2={subTitle}
          icon={ImageUri.arrowDownIcon}
          iconRightRotate={isOpen ? 180 : 0}
          iconNotRound
          tintRightIcon={colors.primaryText}
          action={() => setOpen(!isOpen)}
        />,
        isOpen && children,
      ]}
    />
  );
}
