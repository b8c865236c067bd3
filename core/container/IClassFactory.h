#pragma once

#include "core/container/IoCUtility.h"

namespace core {

// Makes a new T at every call, which then belongs to the caller.
template <class T>
class IClassFactory {
 public:
  virtual ~IClassFactory() = default;
  virtual std::shared_ptr<T> Create() = 0;
};

// The same with the services that T's constructor wants. A service that needs fresh objects takes one:
//
//   ioc.Register<ISmartFactory<IBulkDownload>, SmartFactory<IBulkDownload, BulkDownload>>();
//   FileSync(ISmartFactory<IBulkDownload>& downloads);
template <class T>
class ISmartFactory : public IClassFactory<T> {};

template <class Interface, class T>
class SmartFactory final : public ISmartFactory<Interface> {
 public:
  explicit SmartFactory(IIoC& ioc) : _ioc(ioc) {}
  std::shared_ptr<Interface> Create() override { return IoCUtility::InstantiateWithDependencies<T>(_ioc); }

 private:
  IIoC& _ioc;
};

}  // namespace core
