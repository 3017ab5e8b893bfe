#pragma once

#include <optional>

#include "engine/services/NativeLibrary.h"

/// The publisher's library by the names in it. A call to what isn't there is an exception.
namespace vxsdk {

inline engine::NativeLibrary library("velmorasdk");

/// `EntryPoint<bool()> isLoggedIn("VelmoraSDK_isLoggedIn");` is called like a function, and looked up only once.
template <class Function>
class EntryPoint;

template <class Result, class... Args>
class EntryPoint<Result(Args...)> {
public:
    explicit constexpr EntryPoint(const char* name) : name(name) {}

    Result operator()(Args... args) {
        if (!function) function = library.Find<Result(Args...)>(name);
        return function(args...);
    }

private:
    const char* name;
    Result (*function)(Args...) = nullptr;
};

/// A table of functions, which is copied when the first of them is called.
template <class Table>
class FunctionTable {
public:
    explicit constexpr FunctionTable(const char* name) : fetch(name) {}

    const Table* operator->() {
        if (!table) table = *fetch();
        return &*table;
    }

private:
    EntryPoint<const Table*()> fetch;
    std::optional<Table> table;
};

}  // namespace vxsdk
