#pragma once

#include <deque>
#include <functional>
#include <utility>
#include <vector>

#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace Root {

/// Copies of one template that are used again and again, such as the labels of scores: making them costs more than
/// showing them. Each is handed out active, and whoever got it gives it back once.
template <class T>
class ComponentPool {
public:
    /// A limit below 0 is none. What clears a component runs whenever it comes back, and when it is new.
    ComponentPool(Template<T> objectTemplate, int poolSizeLimit, int poolInitialSize, Object* container,
                  std::function<void(T&)> clearObject = {})
        : _poolSizeLimit(poolSizeLimit),
          _objectTemplate(objectTemplate),
          _container(container),
          _clearObject(std::move(clearObject)) {
        for (int i = 0; i < poolInitialSize; ++i) GrowPool();
    }

    /// None when all are out and the limit is reached.
    T* GetFromPool() {
        ForgetDestroyed();
        if (_availableObjectsInPool.empty()) GrowPool();
        if (_availableObjectsInPool.empty()) return nullptr;
        T* const taken = _availableObjectsInPool.front();
        _availableObjectsInPool.pop_front();
        taken->object->SetActive(true);
        return taken;
    }

    void ReturnToPool(T& returnedObject) {
        returnedObject.object->SetActive(false);
        if (_clearObject) _clearObject(returnedObject);
        _availableObjectsInPool.push_back(returnedObject);
    }

    void GrowPool() {
        if (_poolSizeLimit >= 0 && static_cast<int>(_totalObjectsInPool.size()) >= _poolSizeLimit) return;
        T* const made = _objectTemplate.Copy(_container);
        if (!made) return;
        _totalObjectsInPool.push_back(made);
        ReturnToPool(*made);
    }

private:
    /// Those whose scene was unloaded make room for new ones.
    void ForgetDestroyed() {
        std::erase(_totalObjectsInPool, nullptr);
        std::erase(_availableObjectsInPool, nullptr);
    }

    std::vector<Ref<T>> _totalObjectsInPool;
    std::deque<Ref<T>> _availableObjectsInPool;
    int _poolSizeLimit;
    Template<T> _objectTemplate;
    Ref<Object> _container;
    std::function<void(T&)> _clearObject;
};

}  // namespace Root
