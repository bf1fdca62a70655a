#pragma once

namespace Larkspur::Engine {

/// Raises a flag until its block ends, however it ends: what has begun is not begun twice.
///
///     if (_isLeaving) co_return;
///     const Busy busy(_isLeaving);
class Busy {
public:
    explicit Busy(bool& flag) : _flag(flag) { _flag = true; }
    ~Busy() { _flag = false; }
    Busy(const Busy&) = delete;

private:
    bool& _flag;
};

}  // namespace Larkspur::Engine
