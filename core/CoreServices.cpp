/*
 * Binds the interfaces of basic services to classes, so that the rest of the program can ask for
 * an interface without including the class behind it.
 */
#include "core/CoreServices.h"

#include "core/container/IClassFactory.h"
#include "core/events/EventDispatcher.h"
#include "core/json/IJsonParser.h"
#include "core/json/IJsonToDictionary.h"
#include "core/platform/PlatformStuff.h"
#include "core/storage/ResourceLoader.h"
#include "core/storage/SaveUtils.h"
#include "core/storage/SimpleStorage.h"
#include "core/storage/WritableStorage.h"

namespace core {

void CoreServices::RegisterServices(IIoC& ioc) {
  ioc.Register<IEventDispatcher, EventDispatcher>();
  ioc.Register<ISmartFactory<IEventDispatcher>, SmartFactory<IEventDispatcher, EventDispatcher>>();
  ioc.Register<IStorage, ResourceLoader>();
  ioc.Register<IWritableStorage, WritableStorage>();
  // This and the next two are requested by their own class, so the same type stands on both sides.
  ioc.Register<SimpleDiskStorage, SimpleDiskStorage>();
  ioc.Register<SimpleResourcesStorage, SimpleResourcesStorage>();
  ioc.Register<SaveUtils, SaveUtils>();
  ioc.Register<IPlatformStuff, PlatformStuff>();
  ioc.Register<IJsonParser, IJsonParser>();
  ioc.Register<IJsonToDictionary, IJsonToDictionary>();
}

}  // namespace core
