/*
 * Makes the mark and the cancellation source of a life only on first demand, so an object that
 * nobody watches allocates neither.
 */
#include "Engine/Basics/Life.h"

#include <stdexcept>

#include "Engine/Basics/Format.h"
#include "Engine/Tasks/Task.h"

namespace Larkspur::Engine {

void ThrowEmptyRef(const std::type_info& type) { throw std::logic_error("an empty reference to " + ShortTypeName(type) + " was used"); }

Lifetime::~Lifetime() { EndLife(); }

std::weak_ptr<const void> Lifetime::Watch() const {
    // After the end no new mark is made, so a Ref taken to an ended object is empty from the
    // start.
    if (!_mark && !_hasEnded) _mark = std::make_shared<char>();
    return _mark;
}

CancellationToken Lifetime::EndToken() {
    if (!_end) {
        _end = std::make_shared<CancellationSource>();
        if (_hasEnded) _end->Cancel();
    }
    return _end->Token();
}

void Lifetime::EndLife() {
    if (_hasEnded) return;
    _hasEnded = true;
    TaskPromiseBase::EndAll(_tasks);
    if (_end) _end->Cancel();
    _mark.reset();
}

}  // namespace Larkspur::Engine
