/*
 * Gives the localisation tests a main container with the core services, a font callback that does
 * nothing and the real text service. A test puts dictionaries into the writable storage with
 * Write, then has them loaded through texts().
 */
#pragma once

#include "core/CoreServices.h"
#include "core/container/TheGame.h"
#include "core/filesync/IResourceSyncSystem.h"
#include "core/json/IJsonToDictionary.h"
#include "core/localisation/IFontCallbackManager.h"
#include "core/localisation/Localization.h"
#include "core/platform/IPlatformStuff.h"
#include "core/storage/IWritableStorage.h"

namespace localisation {

// The game's text service in the main container. It reads the texts that the test writes.
struct Dictionaries {
  Dictionaries() {
    struct NoFonts final : IFontCallbackManager {
      void CheckFontCallback(std::string_view) override {}
    };
    CoreServices().RegisterServices(ioc);
    ioc.Register<IFontCallbackManager, NoFonts>();
    ioc.Register<ILocalization, Localization>();
  }

  // Each locale has a file of its own: en_US goes to l10n/client.en_US.loc.
  void Write(const std::string& locale, std::string_view json) {
    ioc.Require<IWritableStorage>().writeText("l10n/client." + locale + ".loc", json);
  }
  ILocalization& texts() { return ioc.Require<ILocalization>(); }

  IIoC& ioc = TheGame::ioc();
};

}  // namespace localisation
