#pragma once

#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/Ref.h"

namespace engine {

class Type;

/// Goes along while a file is read. It knows the place, so that each mistake in the file becomes one
/// log line with the file, the object and the field, and it finds what references name.
class Reader {
public:
    explicit Reader(std::string source) : source(std::move(source)) {}
    virtual ~Reader() = default;
    Reader(const Reader&) = delete;
    Reader& operator=(const Reader&) = delete;

    template <class... Args>
    void Mistake(std::string_view pattern, const Args&... args) {
        Report(Format(pattern, args...));
    }
    int Mistakes() const { return mistakes; }
    /// A line for each field that the class needs and the file leaves empty, but for those with a mistake.
    std::vector<std::string> Missing(const Type& type, const void* whole);

    /// True for files that another version of the program may have written: fields that a record doesn't have
    /// are no mistakes there, and null leaves a field as it is.
    virtual bool IsTolerant() const { return false; }

    /// Sets the reference if the candidate is what it wants.
    using Accept = bool (*)(void* reference, Referable& candidate);
    /// Has a reference to something else in the same file set, once the whole file is built, or else to settings by
    /// their path. The reference must stay where it is until then.
    virtual void Refer(void* reference, Accept accept, std::string_view target);

    /// Marks, for its own life, that reading goes on inside something named.
    class Inside {
    public:
        Inside(Reader& reader, std::string_view name) : reader(reader) { reader.place.push_back(name); }
        ~Inside() { reader.place.pop_back(); }
        Inside(const Inside&) = delete;
        Inside& operator=(const Inside&) = delete;

    private:
        Reader& reader;
    };

protected:
    static bool ReferToSettings(void* reference, Accept accept, std::string_view path);
    virtual void Report(const std::string& mistake);
    const std::string& Source() const { return source; }
    /// Where in the source reading is: "Image.sprite".
    virtual std::string Place() const;

private:
    std::string Line(std::string_view mistake) const;

    std::string source;
    std::vector<std::string_view> place;
    int mistakes = 0;
    std::set<std::string, std::less<>> mistaken;  ///< places
};

}  // namespace engine
