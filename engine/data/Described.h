#pragma once

#include <string>

#include "engine/base/Ref.h"

namespace engine {

class Type;
template <class T>
class Fields;

/// What knows its class at run time, with that class's fields and operations: objects, components,
/// assets, and records that are saved under a base class.
class Described : public Referable {
public:
    virtual const Type& GetType() const = 0;
};

}  // namespace engine

/// Stands first in the body of a class whose fields or operations files may name. The description
/// follows in the source file, with DESCRIBE.
#define DESCRIBED(Class, BaseClass)                        \
public:                                                    \
    using Self = Class;                                    \
    using DescribedBase = BaseClass;                       \
    static const ::engine::Type& ClassType();              \
    const ::engine::Type& GetType() const override {       \
        return ClassType();                                \
    }                                                      \
    static void Describe(::engine::Fields<Class>& fields); \
                                                           \
private:

/// The same for a record: a plain struct inside a component, an asset or another record.
#define RECORD(Class)                         \
    using Self = Class;                       \
    static const ::engine::Type& ClassType(); \
    static void Describe(::engine::Fields<Class>& fields);
