#pragma once

#include <vector>

#include "engine/data/Json.h"
#include "engine/data/Reader.h"

namespace engine {

class Component;
class Object;
class Transform;

/// Builds a tree of objects from a scene or template file. Everything is there before the first reference
/// is looked for, so that the order in the file doesn't matter:
///
///     { "name": "Confirm", "rect": { "at": [-160, 0], "size": [300, 96] },
///       "Image": { "sprite": "ui/button" },
///       "children": [ { "use": "ui/Label", "name": "Label" } ] }
///
/// Beside the components an object may name: name, active, layer, tag, rect or place, use, children. `use`
/// copies another template; what stands beside it overrides, children by their names.
///
/// A reference names the object itself ("."), something below it, below its parent, and so on outwards;
/// "Table#2" is the second component there that fits.
class TreeReader : public Reader {
public:
    using Reader::Reader;

    /// The root of an inert tree; none when the file holds no object.
    Object* Build(const Json& json);
    /// The same for all components of a tree that was built.
    using Reader::Missing;
    std::vector<std::string> Missing(Object& tree);

    void Refer(void* reference, Accept accept, std::string_view target) override;

protected:
    std::string Place() const override;

private:
    struct Reference {
        void* reference;
        Accept accept;
        std::string target;
        Object* from;
        std::string place;
    };

    Object* Make(const Json& json, Object* parent);
    Object* CopyOf(const Json& path);
    /// False, after a log line, for what a broken file may ask for and no screen needs.
    bool HasRoom(int parts, int levels);
    void ReadLayer(int& layer, const Json& json);
    void Fill(Object& object, const Json& json);
    void FillChildren(Object& object, const Json& json);
    /// Overrides what came with the object's template, each component once, and adds the others.
    void FillComponents(Object& object, std::vector<Component*>& ofTemplate, const std::string& className,
                        const Json& json);
    void FillTransform(Transform& transform, const Json& json, bool isRect);
    void Resolve(const Reference& reference);

    std::vector<Reference> references;
    Object* object = nullptr;  ///< whose fields are being read
    int depth = 0;
    int count = 0;
};

}  // namespace engine
