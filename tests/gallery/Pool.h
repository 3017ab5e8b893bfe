#pragma once

#include "engine/scene/Template.h"

namespace gallery {

/// Copies of a template that are hidden when they have served, and come again.
template <class T>
class Pool {
public:
    T& Take(const engine::Template<T>& original, engine::Object& parent) {
        if (free.empty()) return *original.Copy(&parent);
        T& next = *free.back();
        free.pop_back();
        next.object->SetActive(true);
        return next;
    }
    void Give(T& used) {
        used.object->SetActive(false);
        free.emplace_back(used);
    }

private:
    std::vector<engine::Ref<T>> free;
};

}  // namespace gallery
