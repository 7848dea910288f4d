import type { LangCode } from '#/i18n/languages';

/** Explains in browsers why the chat opens in a new tab. */
export const browserNote: Record<LangCode, string> = {
  en: "This is the app in a browser, where it has no chat of its own. The support desk's page opens in a new tab.",
  ru: 'Вы открыли приложение в браузере, где у него нет своего чата. Страница поддержки откроется в новой вкладке.',
  tr: 'Uygulamayı tarayıcıda kullanıyorsunuz; burada kendi sohbeti yok. Destek sayfası yeni bir sekmede açılır.',
  fr: 'Vous utilisez l’application dans un navigateur, où elle n’a pas son propre chat. La page du support s’ouvre dans un nouvel onglet.',
  id: 'Anda membuka aplikasi di peramban, tempat aplikasi tidak memiliki obrolan sendiri. Halaman dukungan terbuka di tab baru.',
  ur: 'آپ ایپ براؤزر میں استعمال کر رہے ہیں، جہاں اس کی اپنی چیٹ نہیں ہے۔ سپورٹ کا صفحہ نئے ٹیب میں کھلے گا۔',
  ar: 'أنت تستخدم التطبيق في متصفح، وليست له محادثة خاصة به هناك. تُفتح صفحة الدعم في علامة تبويب جديدة.',
};
