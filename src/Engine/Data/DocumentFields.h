#pragma once
#include "Engine/Data/Value.h"

namespace Larkspur::Engine {

/// A text as it is, anything else as it stands in a document.
std::string TextOf(const Value& value);

/// Takes fields out of a document that came from outside. A field that is missing or of the wrong kind throws DataError, which names
/// `source`.
class DocumentFields {
public:
    /// The document must outlive it.
    DocumentFields(const Value& document, const char* source) : _document(document), _source(source) {}

    std::int64_t Whole(const char* name) const;
    /// The text form of any value but null.
    std::string Text(const char* name) const;
    /// A text; null is an empty one.
    std::string OptionalText(const char* name) const;

private:
    const Value& Field(const char* name) const;

    const Value& _document;
    const char* _source;
};

}  // namespace Larkspur::Engine
