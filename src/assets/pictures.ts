/*
 * Turns the name of a picture into an image source for React Native. Reading a property such as
 * `ImageUri.asia` runs its getter, whose `require()` evaluates the module of that picture at the
 * first read and takes it from the module cache afterwards. Importing the object therefore
 * evaluates none of them. The paths are written out one by one because Metro resolves `require()`
 * while it bundles, and needs a literal string for that.
 */
import type { ImageRequireSource } from 'react-native';

/** Every picture of the app, each taken in when it is first used. Made by tools/pictures; change pictures.tsv there. */
export const ImageUri = {
  // A getter is read without parentheses: `ImageUri.urduIcon`. As a plain property, `urduIcon:
  // require(...)`, the call would run as soon as the object is built.
  get urduIcon() {
    return require('./images/urduIcon.png');
  },
  get arabicIcon() {
    return require('./images/arabicIcon.png');
  },
  get indonesianIcon() {
    return require('./images/indonesianIcon.png');
  },
  get frenchIcon() {
    return require('./images/frenchIcon.png');
  },
  get turkishIcon() {
    return require('./images/turkishIcon.png');
  },
  // `Object.keys(ImageUri)` and `'englishIcon' in ImageUri` look at the names without running a
  // getter. `Object.values()`, `Object.entries()` and spreading read the values, so they would
  // evaluate the modules of all pictures at once.
  get englishIcon() {
    return require('./images/englishIcon.png');
  },
  get russianIcon() {
    return require('./images/russianIcon.png');
  },
  get caribbean() {
    return require('./images/caribbean.png');
  },
  // `middle_east`, `south_america` and `north_america` have an underscore instead of camel case.
  // Code that looks up a picture by a computed string must produce exactly this form: `middleEast`
  // gives undefined at run time.
  get middle_east() {
    return require('./images/middle_east.png');
  },
  get oceania() {
    return require('./images/oceania.png');
  },
  get south_america() {
    return require('./images/south_america.png');
  },
  get north_america() {
    return require('./images/north_america.png');
  },
  get europe() {
    return require('./images/europe.png');
  },
  get asia() {
    return require('./images/asia.png');
  },
  get africa() {
    return require('./images/africa.png');
  },
  // Metro finds the paths by reading the code, not by running it. So a picture goes into the
  // bundle even if nothing reads its property, and a missing file stops the bundling, not just the
  // screen that shows it.
  get walletConnect() {
    return require('./images/walletConnect.png');
  },
  get deleteForever() {
    return require('./images/deleteForever.png');
  },
  get autoRenew() {
    return require('./images/autoRenew.png');
  },
  get downloadStandard() {
    return require('./images/downloadStandard.png');
  },
  get unirampIcon() {
    return require('./images/unirampIcon.png');
  },
  get lifeDAOIcon() {
    return require('./images/lifeDAOIcon.png');
  },
  get accountWallet() {
    return require('./images/accountWallet.png');
  },
  // A getter without a setter is read-only: assigning to `ImageUri.accountCircle` is a type error,
  // and throws in the strict mode of modules.
  get accountCircle() {
    return require('./images/accountCircle.png');
  },
  get corporateFare() {
    return require('./images/corporateFare.png');
  },
  get verifiedIcon() {
    return require('./images/verifiedIcon.png');
  },
  get callIcon() {
    return require('./images/callIcon.png');
  },
  get phoneMsg() {
    return require('./images/phoneMsg.png');
  },
  get networkCell() {
    return require('./images/networkCell.png');
  },
  get newSilverIcon() {
    return require('./images/newSilverIcon.png');
  },
  get newGoldIcon() {
    return require('./images/newGoldIcon.png');
  },
  // Property and file are both spelled `Calender`, as is `calenderIcon` further down, so a search
  // for "calendar" finds neither.
  get bigCalenderIcon() {
    return require('./images/bigCalenderIcon.png');
  },
  get parvantaLogo() {
    return require('./images/parvantaLogo.png');
  },
  // The number is part of the name: `pv_guide_${step}` reaches a picture for the steps 1 to 4,
  // while 0 or 5 gives undefined.
  get pv_guide_1() {
    return require('./images/pv_guide_1.png');
  },
  get pv_guide_2() {
    return require('./images/pv_guide_2.png');
  },
  get pv_guide_3() {
    return require('./images/pv_guide_3.png');
  },
  get pv_guide_4() {
    return require('./images/pv_guide_4.png');
  },
  // Unlike the `pv_guide` pictures, these run from 2 to 5. A counter that starts at 0 needs 2
  // added: 0 becomes `vexa_guide_2` and 3 becomes `vexa_guide_5`.
  get vexa_guide_2() {
    return require('./images/vexa_guide_2.png');
  },
  get vexa_guide_3() {
    return require('./images/vexa_guide_3.png');
  },
  get vexa_guide_4() {
    return require('./images/vexa_guide_4.png');
  },
  get vexa_guide_5() {
    return require('./images/vexa_guide_5.png');
  },
  get totalKovaCalculation() {
    return require('./images/totalKovaCalculation.png');
  },
  // `KOVA` is in capitals here, but `Kova` in `totalKovaCalculation` and `stackKovaIcon`. Names
  // are case-sensitive, so `totalStakedKova` has no picture.
  get totalStakedKOVA() {
    return require('./images/totalStakedKOVA.png');
  },
  get stackKovaIcon() {
    return require('./images/stackKovaIcon.png');
  },
  // This and `vexaAppIcon` are separate files, not one file at two sizes, so new artwork has to go
  // into both.
  get vexaAppIconBig() {
    return require('./images/vexaAppIconBig.png');
  },
  get straightSwapIcon() {
    return require('./images/straightSwapIcon.png');
  },
  // `forwardArrowIcon` and `forwardArrow` further down are other files, with the words in the
  // other order.
  get arrowForwardSmall() {
    return require('./images/arrowForwardSmall.png');
  },
  get backwardIcon() {
    return require('./images/backwardIcon.png');
  },
  // `userIcon`, `maleUserIcon` and `femaleUserIcon` stand alone. None falls back to another, so
  // the choice is up to the caller.
  get userIcon() {
    return require('./images/userIcon.png');
  },
  get maleUserIcon() {
    return require('./images/maleUserIcon.png');
  },
  get femaleUserIcon() {
    return require('./images/femaleUserIcon.png');
  },
  get editIcon() {
    return require('./images/editIcon.png');
  },
  get transactionIcon() {
    return require('./images/transactionIcon.png');
  },
  // `active` comes first here, but last in pairs such as `dashIcon` and `dashIconActive`. Adding
  // `Active` to `contactsIcon` gives a name that doesn't exist.
  get activeContactIcon() {
    return require('./images/activeContactIcon.png');
  },
  get importWalletIcon() {
    return require('./images/importWalletIcon.png');
  },
  get downLineArrowIcon() {
    return require('./images/downLineArrowIcon.png');
  },
  get doneOutlineCheck() {
    return require('./images/doneOutlineCheck.png');
  },
  get checkboxTick() {
    return require('./images/checkboxTick.png');
  },
  get backupIcon() {
    return require('./images/backupIcon.png');
  },
  get avatarPassword() {
    return require('./images/avatarPassword.png');
  },
  get youtubeIcon() {
    return require('./images/youtubeIcon.png');
  },
  get telegramIcon() {
    return require('./images/telegramIcon.png');
  },
  get discordIcon() {
    return require('./images/discordIcon.png');
  },
  get settingsHelpIcon() {
    return require('./images/settingsHelpIcon.png');
  },
  get newFeedbackIcon() {
    return require('./images/newFeedbackIcon.png');
  },
  get accountTreeIcon() {
    return require('./images/accountTreeIcon.png');
  },
  get currencyIcon() {
    return require('./images/currencyIcon.png');
  },
  get languageIcon() {
    return require('./images/languageIcon.png');
  },
  get manageAssetIcon() {
    return require('./images/manageAssetIcon.png');
  },
  // One of five WebP files among the PNG ones. The path must have the right ending, so converting
  // a picture means changing its path here, while the code that reads the property stays as it is.
  get settingScreenBackground() {
    return require('./images/settingScreenBackground.webp');
  },
  get kovaStartLogo() {
    return require('./images/kovaStartLogo.png');
  },
  get twitterIcon() {
    return require('./images/twitterIcon.png');
  },
  get appleIcon() {
    return require('./images/appleIcon.png');
  },
  get googleIcon() {
    return require('./images/googleIcon.png');
  },
  get zakatCalculatorAppIcon() {
    return require('./images/zakatCalculatorAppIcon.png');
  },
  get vexaAppIcon() {
    return require('./images/vexaAppIcon.png');
  },
  get kovaCoinSmall() {
    return require('./images/kovaCoinSmall.png');
  },
  get startScreenBackground() {
    return require('./images/startScreenBackground.webp');
  },
  get activityIcon() {
    return require('./images/activityIcon.png');
  },
  get kestroAppIcon() {
    return require('./images/kestroAppIcon.png');
  },
  get emptyLikeIcon() {
    return require('./images/emptyLikeIcon.png');
  },
  // The capital L is in the file name too. That matters where the file system tells upper from
  // lower case: a path with `likedIcon.png` would work on some computers and fail on others.
  get LikedIcon() {
    return require('./images/LikedIcon.png');
  },
  get goldIcon() {
    return require('./images/goldIcon.png');
  },
  get addbutton() {
    return require('./images/addbutton.png');
  },
  get faceIcon() {
    return require('./images/faceIcon.png');
  },
  get fingerprint() {
    return require('./images/fingerprint.png');
  },
  // A PNG file, whereas the other four pictures whose names end in `Background` are WebP. The name
  // doesn't tell the format.
  get scanBackground() {
    return require('./images/scanBackground.png');
  },
  // Not the same file as `backwardIcon`, which is a property of its own above.
  get backIcon() {
    return require('./images/backIcon.png');
  },
  get forwardArrowIcon() {
    return require('./images/forwardArrowIcon.png');
  },
  // Only the first letter is small: `qrCode` and `QRCode` are both undefined.
  get qRCode() {
    return require('./images/qRCode.png');
  },
  get success() {
    return require('./images/success.png');
  },
  // `info`, `infoIcon` and `infoModalIcon` are three files, and so are `success`,
  // `successCircleIcon` and `successModalIcon`. All have the same kind of value, so TypeScript
  // can't notice a mix-up; it shows only on the screen.
  get info() {
    return require('./images/info.png');
  },
  get security() {
    return require('./images/security.png');
  },
  get errorIcon() {
    return require('./images/errorIcon.png');
  },
  get fendoxBackground() {
    return require('./images/fendoxBackground.webp');
  },
  get FlightIcon() {
    return require('./images/FlightIcon.png');
  },
  get arrivalTimezoneIcon() {
    return require('./images/arrivalTimezoneIcon.png');
  },
  get departureTimezoneIcon() {
    return require('./images/departureTimezoneIcon.png');
  },
  get kaabaIcon() {
    return require('./images/kaabaIcon.png');
  },
  get prayerTimesIcon() {
    return require('./images/prayerTimesIcon.png');
  },
  get FlightPrayerIcon() {
    return require('./images/FlightPrayerIcon.png');
  },
  get NavDirectionIcon() {
    return require('./images/NavDirectionIcon.png');
  },
  // The six names from here to `IshaIcon` begin with a capital. A key such as "asr" has to be
  // capitalised before `Icon` is added: "Asr" + "Icon" gives `AsrIcon`.
  get FajirIcon() {
    return require('./images/FajirIcon.png');
  },
  // This name has a capital R as well, so capitalising only the first letter of "sunrise" gives
  // `SunriseIcon`, which doesn't exist.
  get SunRiseIcon() {
    return require('./images/SunRiseIcon.png');
  },
  get DuhurIcon() {
    return require('./images/DuhurIcon.png');
  },
  get AsrIcon() {
    return require('./images/AsrIcon.png');
  },
  get MagribIcon() {
    return require('./images/MagribIcon.png');
  },
  get IshaIcon() {
    return require('./images/IshaIcon.png');
  },
  // On and off are two properties, so the caller picks one with a condition. As each has its own
  // getter, the module of the other isn't evaluated until that state is first shown.
  get CloudOnIcon() {
    return require('./images/CloudOnIcon.png');
  },
  get CloudOffIcon() {
    return require('./images/CloudOffIcon.png');
  },
  get priorityHighIcon() {
    return require('./images/priorityHighIcon.png');
  },
  get Warning() {
    return require('./images/Warning.png');
  },
  get ethLogo() {
    return require('./images/ethLogo.png');
  },
  get bitcoinLogo() {
    return require('./images/bitcoinLogo.png');
  },
  get refreshIcon() {
    return require('./images/refreshIcon.png');
  },
  get networkFeeIcon() {
    return require('./images/networkFeeIcon.png');
  },
  get searchIcon() {
    return require('./images/searchIcon.png');
  },
  get copyIcon() {
    return require('./images/copyIcon.png');
  },
  get successCircleIcon() {
    return require('./images/successCircleIcon.png');
  },
  get buyIcon() {
    return require('./images/buyIcon.png');
  },
  get sellIcon() {
    return require('./images/sellIcon.png');
  },
  get sendIcon() {
    return require('./images/sendIcon.png');
  },
  get receiveIcon() {
    return require('./images/receiveIcon.png');
  },
  get swapIcon() {
    return require('./images/swapIcon.png');
  },
  get addIcon() {
    return require('./images/addIcon.png');
  },
  get addIconPlus() {
    return require('./images/addIconPlus.png');
  },
  // `walletsIcon`, with an s, is a different picture, and it is the one that has an `Active`
  // partner. `vaultIcon` and `vaultsIcon` also differ by just this letter.
  get walletIcon() {
    return require('./images/walletIcon.png');
  },
  get closeIcon() {
    return require('./images/closeIcon.png');
  },
  get addContactIcon() {
    return require('./images/addContactIcon.png');
  },
  get homeHistory() {
    return require('./images/homeHistory.png');
  },
  get infoIcon() {
    return require('./images/infoIcon.png');
  },
  get docsIcon() {
    return require('./images/docsIcon.png');
  },
  // Here the number is inside the name: `fendoxBoard${step}New`, with steps from 1 to 4.
  get fendoxBoard1New() {
    return require('./images/fendoxBoard1New.png');
  },
  get fendoxBoard2New() {
    return require('./images/fendoxBoard2New.png');
  },
  get fendoxBoard3New() {
    return require('./images/fendoxBoard3New.png');
  },
  get fendoxBoard4New() {
    return require('./images/fendoxBoard4New.png');
  },
  get filterIcon() {
    return require('./images/filterIcon.png');
  },
  get chainFilterIcon() {
    return require('./images/chainFilterIcon.png');
  },
  // No other name ends in `Dark`, so code can't add this ending to pictures in general when the
  // theme is dark: `filterIconDark`, for one, is undefined.
  get chainFilterIconDark() {
    return require('./images/chainFilterIconDark.png');
  },
  get calenderIcon() {
    return require('./images/calenderIcon.png');
  },
  get clockIcon() {
    return require('./images/clockIcon.png');
  },
  get deleteIcon() {
    return require('./images/deleteIcon.png');
  },
  get deleteIconSmall() {
    return require('./images/deleteIconSmall.png');
  },
  get fendoxHistoryIcon() {
    return require('./images/fendoxHistoryIcon.png');
  },
  get burnConfirmIcon() {
    return require('./images/burnConfirmIcon.png');
  },
  get hiddenDataIcon() {
    return require('./images/hiddenDataIcon.png');
  },
  get asteriskIcon() {
    return require('./images/asteriskIcon.png');
  },
  get minusIcon() {
    return require('./images/minusIcon.png');
  },
  get removeMinusIcon() {
    return require('./images/removeMinusIcon.png');
  },
  get noPreview() {
    return require('./images/noPreview.png');
  },
  get kovaSplashLogo() {
    return require('./images/kovaSplashLogo.png');
  },
  get flashScreenBackground() {
    return require('./images/flashScreenBackground.webp');
  },
  // The names with `FlashLogo` begin with a capital, but `fendoxLogoIcon` and `fendoxBackground`
  // don't. A prefix that fits one group doesn't fit the other.
  get FendoxFlashLogo() {
    return require('./images/FendoxFlashLogo.png');
  },
  get ParvantaFlashLogo() {
    return require('./images/ParvantaFlashLogo.png');
  },
  get VexaFlashLogo() {
    return require('./images/VexaFlashLogo.png');
  },
  get OmbreloFlashLogo() {
    return require('./images/OmbreloFlashLogo.png');
  },
  get HalalScreenFlashLogo() {
    return require('./images/HalalScreenFlashLogo.png');
  },
  get ZakatCalculatorFlashLogo() {
    return require('./images/ZakatCalculatorFlashLogo.png');
  },
  // The same letters occur in three forms: `Esim` here, `ESim` in `localESimCard` and `ESIM` in
  // `kestroESIM`. Copy the name rather than type it from memory.
  get ZemraEsimFlashLogo() {
    return require('./images/ZemraEsimFlashLogo.png');
  },
  get KovaStoreFlashLogo() {
    return require('./images/KovaStoreFlashLogo.png');
  },
  get mapIcon() {
    return require('./images/mapIcon.png');
  },
  get darkModeIndicator() {
    return require('./images/darkModeIndicator.png');
  },
  get glassesIcon() {
    return require('./images/glassesIcon.png');
  },
  get zemraGuideGrowWealth() {
    return require('./images/zemraGuideGrowWealth.png');
  },
  get zemraGuideBuyGoldSilver() {
    return require('./images/zemraGuideBuyGoldSilver.png');
  },
  get zemraGuideFindRequestHalalTokens() {
    return require('./images/zemraGuideFindRequestHalalTokens.png');
  },
  // The only WebP file whose name doesn't end in `Background`.
  get storeCardsExample() {
    return require('./images/storeCardsExample.webp');
  },
  get bracketArrowIcon() {
    return require('./images/bracketArrowIcon.png');
  },
  get glob2eIcon() {
    return require('./images/glob2eIcon.png');
  },
  get vexaIcon() {
    return require('./images/vexaIcon.png');
  },
  get extendIcon() {
    return require('./images/extendIcon.png');
  },
  get vexaVKOVAIcon() {
    return require('./images/vexaVKOVAIcon.png');
  },
  get arrowDownIcon() {
    return require('./images/arrowDownIcon.png');
  },
  get localESimCard() {
    return require('./images/localESimCard.png');
  },
  get regionalESimCard() {
    return require('./images/regionalESimCard.png');
  },
  get globalESimCard() {
    return require('./images/globalESimCard.png');
  },
  get vaultsIcon() {
    return require('./images/vaultsIcon.png');
  },
  get lockedIcon() {
    return require('./images/lockedIcon.png');
  },
  get percentIcon() {
    return require('./images/percentIcon.png');
  },
  get paymentCardIcon() {
    return require('./images/paymentCardIcon.png');
  },
  get vexaLogoIcon() {
    return require('./images/vexaLogoIcon.png');
  },
  get fendoxLogoIcon() {
    return require('./images/fendoxLogoIcon.png');
  },
  get zakatLogoIcon() {
    return require('./images/zakatLogoIcon.png');
  },
  get notificationsIcon() {
    return require('./images/notificationsIcon.png');
  },
  get notificationsUnreadIcon() {
    return require('./images/notificationsUnreadIcon.png');
  },
  get checklistIcon() {
    return require('./images/checklistIcon.png');
  },
  // Five names have a partner with `Active` at the end: `dashIcon`, `appIcon`, `walletsIcon`,
  // `settingsIcon` and `referralIcon`. `${name}Active` works for these and for no others, so a new
  // picture that is used this way needs both properties.
  get dashIcon() {
    return require('./images/dashIcon.png');
  },
  get dashIconActive() {
    return require('./images/dashIconActive.png');
  },
  get contactsIcon() {
    return require('./images/contactsIcon.png');
  },
  get appIcon() {
    return require('./images/appIcon.png');
  },
  get appIconActive() {
    return require('./images/appIconActive.png');
  },
  get walletsIcon() {
    return require('./images/walletsIcon.png');
  },
  // This stands between `walletsIcon` and its `Active` partner without effect, as properties are
  // found by name. The order shows only when the object is listed, as by `Object.keys()`.
  get walletBackupDone() {
    return require('./images/walletBackupDone.png');
  },
  get walletsIconActive() {
    return require('./images/walletsIconActive.png');
  },
  get settingsIcon() {
    return require('./images/settingsIcon.png');
  },
  get settingsIconActive() {
    return require('./images/settingsIconActive.png');
  },
  get swapNewIcon() {
    return require('./images/swapNewIcon.png');
  },
  get forwardArrow() {
    return require('./images/forwardArrow.png');
  },
  get enabledIcon() {
    return require('./images/enabledIcon.png');
  },
  get disabledIcon() {
    return require('./images/disabledIcon.png');
  },
  // Pairs of states follow no single pattern: `radioChecked` and `radioUnchecked`, `enabledIcon`
  // and `disabledIcon`, `visibilityEye` and `visibilityEyeOff`. Callers should name both pictures
  // instead of deriving one name from the other.
  get radioChecked() {
    return require('./images/radioChecked.png');
  },
  get radioUnchecked() {
    return require('./images/radioUnchecked.png');
  },
  get arrowDownSmall() {
    return require('./images/arrowDownSmall.png');
  },
  get kestroVouchers() {
    return require('./images/kestroVouchers.png');
  },
  get kestroESIM() {
    return require('./images/kestroESIM.png');
  },
  get kestroGift() {
    return require('./images/kestroGift.png');
  },
  get kestroGame() {
    return require('./images/kestroGame.png');
  },
  get circleIcon() {
    return require('./images/circleIcon.png');
  },
  get logoPlaceholderCircle() {
    return require('./images/logoPlaceholderCircle.png');
  },
  get vaultIcon() {
    return require('./images/vaultIcon.png');
  },
  get transakLogo() {
    return require('./images/transakLogo.png');
  },
  get kucoinLogo() {
    return require('./images/kucoinLogo.png');
  },
  get binanceLogo() {
    return require('./images/binanceLogo.png');
  },
  get keyIcon() {
    return require('./images/keyIcon.png');
  },
  get changeNowLogo() {
    return require('./images/changeNowLogo.png');
  },
  get guardarianLogo() {
    return require('./images/guardarianLogo.png');
  },
  get equityToken() {
    return require('./images/equityToken.png');
  },
  get cryptoCurrency() {
    return require('./images/cryptoCurrency.png');
  },
  get governanceToken() {
    return require('./images/governanceToken.png');
  },
  get hybridToken() {
    return require('./images/hybridToken.png');
  },
  get preciousMetal() {
    return require('./images/preciousMetal.png');
  },
  // A second file beside `preciousMetal`. Its neighbours, such as `utilityToken` and
  // `stableToken`, have no counterpart with `Icon` added.
  get preciousMetalIcon() {
    return require('./images/preciousMetalIcon.png');
  },
  get utilityToken() {
    return require('./images/utilityToken.png');
  },
  get stableToken() {
    return require('./images/stableToken.png');
  },
  get nftToken() {
    return require('./images/nftToken.png');
  },
  // Up and down are separate files for `arrowDiagonal`, `arrowPoint` and `arrowUpward` with
  // `arrowDownward`, not one file that is turned round. A new look has to be drawn for both
  // directions.
  get arrowDiagonalUp() {
    return require('./images/arrowDiagonalUp.png');
  },
  get arrowDiagonalDown() {
    return require('./images/arrowDiagonalDown.png');
  },
  get arrowPointUp() {
    return require('./images/arrowPointUp.png');
  },
  get arrowPointDown() {
    return require('./images/arrowPointDown.png');
  },
  get arrowUpward() {
    return require('./images/arrowUpward.png');
  },
  get arrowDownward() {
    return require('./images/arrowDownward.png');
  },
  get visibilityEye() {
    return require('./images/visibilityEye.png');
  },
  get visibilityEyeOff() {
    return require('./images/visibilityEyeOff.png');
  },
  get sonicLogo() {
    return require('./images/sonicLogo.png');
  },
  get coinsIcon() {
    return require('./images/coinsIcon.png');
  },
  get commoditiesIconNew() {
    return require('./images/commoditiesIconNew.png');
  },
  get nftIcon() {
    return require('./images/nftIcon.png');
  },
  // Not related by name to `flashScreenBackground` or the `FlashLogo` pictures: a search for
  // "flash" finds all of them.
  get flashOn() {
    return require('./images/flashOn.png');
  },
  get flashOff() {
    return require('./images/flashOff.png');
  },
  get shareIcon() {
    return require('./images/shareIcon.png');
  },
  get safetyFirst() {
    return require('./images/safetyFirst.png');
  },
  get openInNew() {
    return require('./images/openInNew.png');
  },
  get pendingIcon() {
    return require('./images/pendingIcon.png');
  },
  get arrowNorthEast() {
    return require('./images/arrowNorthEast.png');
  },
  get arrowSouthEast() {
    return require('./images/arrowSouthEast.png');
  },
  get searchExploreGlobe() {
    return require('./images/searchExploreGlobe.png');
  },
  get kovaNewCoin() {
    return require('./images/kovaNewCoin.png');
  },
  // `errorModalIcon`, `infoModalIcon` and `successModalIcon` share one pattern, so a kind of
  // "error", "info" or "success" can select one as `${kind}ModalIcon`. TypeScript checks such a
  // name if `kind` has a union type and the template is marked `as const`. A kind of "warning" has
  // no picture of this form.
  get errorModalIcon() {
    return require('./images/errorModalIcon.png');
  },
  get infoModalIcon() {
    return require('./images/infoModalIcon.png');
  },
  get successModalIcon() {
    return require('./images/successModalIcon.png');
  },
  get linkIcon() {
    return require('./images/linkIcon.png');
  },
  get ombreloAppIcon() {
    return require('./images/ombreloAppIcon.png');
  },
  get mailIcon() {
    return require('./images/mailIcon.png');
  },
  get websiteIcon() {
    return require('./images/websiteIcon.png');
  },
  get swipeIcon() {
    return require('./images/swipeIcon.png');
  },
  get moreMenuVerticalIcon() {
    return require('./images/moreMenuVerticalIcon.png');
  },
  get referralIcon() {
    return require('./images/referralIcon.png');
  },
  get referralIconActive() {
    return require('./images/referralIconActive.png');
  },
  get referralBannerIcon() {
    return require('./images/referralBannerIcon.png');
  },
  // `reWardIcon` and `withDrawnIcon` have a capital inside the word, in the property and in the
  // file. `rewardIcon` is undefined.
  get reWardIcon() {
    return require('./images/reWardIcon.png');
  },
  get withDrawnIcon() {
    return require('./images/withDrawnIcon.png');
  },
  get blackMinimalistOutlineIcons() {
    return require('./images/blackMinimalistOutlineIcons.png');
  },
  // The places are words, not digits, so a number must be mapped to a name first, and there is
  // none after the third. A list of the names keeps the pictures unread until one is needed; a
  // list of the values reads all three at once.
  get firstLeaderIcon() {
    return require('./images/firstLeaderIcon.png');
  },
  get secondLeaderIcon() {
    return require('./images/secondLeaderIcon.png');
  },
  get thirdLeaderIcon() {
    return require('./images/thirdLeaderIcon.png');
  },
  get coinbaseLogo() {
    return require('./images/coinbaseLogo.png');
  },
  get emptyBox() {
    return require('./images/emptyBox.png');
  },
  // The `satisfies` after the last entry checks the values but keeps the exact names. With the
  // annotation `Record<string, ImageRequireSource>` on the constant instead, TypeScript would
  // accept a misspelled property too, and the mistake would only appear as a missing picture.
  get pureviaAppIcon() {
    return require('./images/pureviaAppIcon.png');
  },
} satisfies Record<string, ImageRequireSource>;
