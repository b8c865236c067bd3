/*
 * Registers the services and components for texts, and chooses the additional font that a language
 * needs. Services are registered under their interfaces, components are added to the list, and
 * Caption::Attach becomes the templates' function for captions. The font manager changes the main
 * font asset from the settings, so its effect isn't limited to one label.
 */
#include "gui/localisation/LocalizationServices.h"

#include "core/filesync/IResourceSyncSystem.h"
#include "core/json/IJsonToDictionary.h"
#include "core/localisation/IFontCallbackManager.h"
#include "core/localisation/Locale.h"
#include "core/localisation/Localization.h"
#include "core/platform/IPlatformStuff.h"
#include "core/storage/IWritableStorage.h"
#include "engine/scene/ComponentList.h"
#include "engine/scene/Templates.h"
#include "engine/ui/drawing/Font.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/localisation/Caption.h"
#include "gui/localisation/ChooseLanguageButton.h"
#include "gui/localisation/GUILocalized.h"
#include "gui/localisation/LanguageWindows.h"
#include "gui/localisation/PriceText.h"
#include "gui/localisation/TextFitting.h"
#include "gui/localisation/Texts.h"
#include "libs/l10n/gui/GuiLocalization.h"

namespace gui {
namespace {

class FontCallbackManager final : public IFontCallbackManager {
 public:
  void CheckFontCallback(std::string_view locale) override {
    std::string_view asset = CallbackAssetOf(locale);
    // Stores the new asset and compares it with the old one. Before the first call the old value
    // is nullopt, which differs even from "", so that call goes through. A change from English to
    // German, both "", stops here.
    if (asset == std::exchange(_callbackAsset, asset)) return;
    FontAsset& mainFont = *GUIConstants::settings().mainFontAsset;
    // Clearing first keeps one fallback at most: after a change from Japanese to Korean, only the
    // Korean font is in the list.
    mainFont.fallbacks.clear();
    if (!asset.empty()) mainFont.fallbacks.push_back(FindAsset<FontAsset>(asset));
    TheFont().Use({mainFont.name(), std::string(asset)});
  }

 private:
  // The views point to string literals, so `_callbackAsset` can keep them without a copy.
  static std::string_view CallbackAssetOf(std::string_view locale) {
    if (locale == Locale::ChineseSimplified) return "FontAssets/NotoSansCN";
    if (locale == Locale::ChineseTraditional) return "FontAssets/NotoSansTW";
    if (locale == Locale::Japanese) return "FontAssets/NotoSansJP";
    if (locale == Locale::Korean) return "FontAssets/NotoSansKR";
    return {};
  }

  // The font for characters that the main font lacks; "" if none is needed, nullopt before CheckFontCallback.
  std::optional<std::string_view> _callbackAsset;
};

}  // namespace

void LocalizationServices::RegisterServices(IIoC& ioc) {
  ioc.Register<ILocalization, Localization>();
  ioc.Register<IFontCallbackManager, FontCallbackManager>();
}

void RegisterLocalizationComponents(ComponentList& list) {
  list.Add<Caption, GUILocalized, PriceText, LimitSizeText, TextFitContainer, TextSizeLimit>();
  list.Add<ChooseLanguageButton, ChooseLanguageWindow, ChangeLanguageDialogWindow>();
  list.Add<l10n::TextMeshLocalization, l10n::UiTextLocalization>();
  TheTemplates().caption = Caption::Attach;
}

}  // namespace gui
