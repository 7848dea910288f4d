/*
 * Holds the warnings that go with a request, in each language of the wallet. `RequestTexts` joins
 * the notes of one language with its general texts; `factsOf` takes that object and puts a note
 * among the facts when the request calls for it. The `Record` over `LangCode` makes the type check
 * fail until a new language has its notes.
 */
import type { LangText } from '#/i18n/keys';
import type { LangCode } from '#/i18n/languages';

interface RequestNotes {
  /**
   * Follows the amount and the address of an approval, which "this amount" and "this address"
   * point back to, so it has to stay behind them. An allowance of 0 goes without it.
   */
  allowance_note: string;
  /**
   * Stands before the raw data of a transaction that isn't recognised as a token call, which
   * includes the creation of a contract.
   */
  unknown_call_note: string;
}

/** All texts for the description of a request. */
export type RequestTexts = LangText & RequestNotes;

/** Risks of a request that its text doesn't show. */
export const requestNotes: Record<LangCode, RequestNotes> = {
  en: {
    allowance_note: 'This address may then take up to this amount out of your wallet, at any time.',
    unknown_call_note: 'Your wallet cannot tell what this contract will do. Confirm only if you trust the site.',
  },
  ru: {
    allowance_note:
      'После этого данный адрес сможет в любое время забирать средства из вашего кошелька в пределах этой суммы.',
    unknown_call_note:
      'Кошелёк не может определить, что сделает этот контракт. Подтверждайте, только если доверяете сайту.',
  },
  tr: {
    allowance_note: 'Bundan sonra bu adres, cüzdanınızdan istediği zaman bu tutara kadar para çekebilir.',
    unknown_call_note: 'Cüzdanınız bu sözleşmenin ne yapacağını bilemiyor. Yalnızca siteye güveniyorsanız onaylayın.',
  },
  fr: {
    allowance_note: 'Cette adresse pourra ensuite prélever jusqu’à ce montant dans votre wallet, à tout moment.',
    unknown_call_note:
      'Votre wallet ne peut pas savoir ce que fera ce contrat. Ne confirmez que si vous faites confiance au site.',
  },
  id: {
    allowance_note: 'Setelah itu, alamat ini dapat mengambil hingga jumlah ini dari dompet Anda kapan saja.',
    unknown_call_note:
      'Dompet Anda tidak dapat mengetahui apa yang akan dilakukan kontrak ini. Konfirmasi hanya jika Anda memercayai situsnya.',
  },
  ur: {
    allowance_note: 'اس کے بعد یہ ایڈریس کسی بھی وقت آپ کے والیٹ سے اس رقم تک نکال سکے گا۔',
    unknown_call_note:
      'آپ کا والیٹ نہیں بتا سکتا کہ یہ کنٹریکٹ کیا کرے گا۔ تصدیق صرف تب کریں جب آپ کو سائٹ پر بھروسہ ہو۔',
  },
  ar: {
    allowance_note: 'سيتمكن هذا العنوان بعدها من سحب ما يصل إلى هذا المبلغ من محفظتك في أي وقت.',
    unknown_call_note: 'لا تستطيع محفظتك معرفة ما سيفعله هذا العقد. لا تؤكّد إلا إذا كنت تثق بالموقع.',
  },
};
