#pragma once

#include "core/container/IoCUtility.h"

namespace core {

// Each call of Create makes a new T, which belongs to the caller.
template <class T>
class IClassFactory {
 public:
  virtual ~IClassFactory() = default;
  virtual std::shared_ptr<T> Create() = 0;
};

// A factory that passes services to the constructors of its objects. A service that makes objects takes one:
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
