/*
 * Shows help for connecting an exchange in two blocks that fold out: steps with values to copy,
 * and notes on safety. The exchange's data comes in as a prop, while colours and texts are read
 * from hooks. The copy rows each keep their own short "copied" state, so a tap on one leaves the
 * icons of the others alone.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { copyToClipboard } from '#/foundation/phone';
import { useLang } from '#/foundation/services/useLang';
import { useMoment } from '#/foundation/timing/useMoment';
import { fluent } from '#/i18n/fluent';
import { say } from '#/platform/say';
import { GenericText } from '#/ui/atoms/GenericText';
import { innerLine } from '#/ui/atoms/line';
import { useTheme } from '#/ui/atoms/useTheme';
import { ListButton } from '#/ui/lists/ListButton';
import type { PVExchange } from '../lib/exchanges';
import { Unfolding } from './Unfolding';

/**
 * Handed to useMoment as the length, in milliseconds, of the time in which a row shows the success
 * icon.
 */
const copiedMs = 3000;

/** A value to enter at the exchange. A tap copies it. */
function CopyRow({ text, label, testId }: { text: string | undefined; label: string; testId: string }) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const [isCopied, begin] = useMoment(copiedMs);
  // Must stay below the hooks: React needs them to run in the same order on each render, also when
  // the text appears or vanishes later.
  if (!text) return null;
  // A second tap while the icon still shows success copies and calls say again, but doesn't call
  // begin a second time.
  const copy = () => {
    copyToClipboard(text);
    if (!isCopied) begin();
    say(langText.Copied);
  };
  return (
    <ListButton
      testId={testId}
      t1={text}
      t2={label}
      icon={isCopied ? ImageUri.success : ImageUri.copyIcon}
      iconNotRound
      tintRightIcon={isCopied ? colors.greenText : colors.primaryText}
      borderTop
      action={copy}
    />
  );
}

/** How to get API keys at the exchange. */
export function Instructions({ exchange }: { exchange: Partial<PVExchange> }) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { api_keys, where_to_get, Access, Optional } = langText;
  // Fields may be missing, as the exchange is partial. A row without its value renders nothing, so
  // an exchange with just ipv4 shows the steps and a single copy row.
  const { instructions, ipv4, ipv6, pass } = exchange;
  return (
    <Unfolding
      testId="parvanta_instructions"
      title={fluent(`${where_to_get} ${api_keys}?`)}
      subTitle={fluent(`${api_keys} ${langText.Instructions}`)}
    >
      <View key="steps" style={{ padding: 12, borderTopWidth: 1, borderColor: innerLine(colors) }}>
        <GenericText text={instructions} fontSize={14} fontWeight="400" styles={{ lineHeight: 24 }} />
      </View>
      <CopyRow key="ipv4" testId="parvanta_ipv4" text={ipv4} label={`${Access} IPv4`} />
      <CopyRow key="ipv6" testId="parvanta_ipv6" text={ipv6} label={`${Access} IPv6 (${Optional})`} />
      <CopyRow key="pass" testId="parvanta_pass" text={pass} label={`${Access} Pass (${Optional})`} />
    </Unfolding>
  );
}

/** Explains why the API keys can't be used to withdraw money. */
export function Safety() {
  const { colors } = useTheme();
  const { langText } = useLang();
  // Pairs of keys of langText, title first and text second. The const assertion keeps them as
  // literal types, so that the lookups below are checked against langText. A title is also the
  // React key of its note, so it may be used once only.
  const notes = [
    ['no_access_login_note', 'exchange_password_never_note'],
    ['only_read_trade_note', 'move_money_note'],
    ['stay_control_note', 'remove_api_note'],
  ] as const;
  return (
    <Unfolding testId="parvanta_safety" title={langText.safe_add_api_note} subTitle={langText.yes_account_safe_note}>
      {notes.map(([title, text]) => (
        <View key={title} style={{ gap: 4, padding: 12, borderTopWidth: 1, borderColor: innerLine(colors) }}>
          <GenericText text={langText[title]} fontSize={14} fontWeight="800" />
          <GenericText text={langText[text]} fontSize={14} fontWeight="400" />
        </View>
      ))}
    </Unfolding>
  );
}
