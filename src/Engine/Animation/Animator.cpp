/*
 * Plays authored states by writing key values into members of a template's objects. While the
 * template is read, Connect checks the states and resolves the owners and members of their keys
 * into _members, with a track for each state that moves a member. At run time Enter picks the
 * tracks of a state; OnUpdate advances the time, raises moments, follows transitions and lets Show
 * write the values. Members without a track go back to the rest value that OnCreated stored, so
 * that must run before the first Show. Listeners may change the state in the middle of an update,
 * which _entries reveals.
 */
#include "Engine/Animation/Animator.h"

#include <algorithm>
#include <utility>

#include "Engine/Basics/Log.h"
#include "Engine/Scenes/ComponentTypes.h"
#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Engine {
namespace {

constexpr std::string_view Not = "not ";
const std::string AtEnd = "end";

// Both values must hold the same type, or std::get throws; ReadTrack sees to it by starting each
// key from the member's present value. Ints are rounded: halfway from 1 to 4 is 3.
MemberValue Between(const MemberValue& from, const MemberValue& to, float share) {
    return std::visit(
        [&]<class T>(const T& start) -> MemberValue {
            const auto& end = std::get<T>(to);
            if constexpr (std::is_same_v<T, bool> || std::is_same_v<T, Asset<Sprite>>) return share < 1 ? start : end;
            else if constexpr (std::is_same_v<T, int>) return static_cast<int>(std::lround(Lerp<double>(start, end, share)));
            else return Lerp(start, end, share);
        },
        from);
}

}  // namespace

// ------------------------------------------------------------- reading

void ReadValue(DataReader& reader, const Value& value, Animator& out) {
    ReadValue<Animator>(reader, value, out);
    auto* templateReader = dynamic_cast<TemplateReader*>(&reader);
    if (!templateReader) reader.Fail("only templates can have animators");
    // Owners are looked up from the template's root, so connecting waits until the reader hands it
    // over.
    templateReader->ConnectToTop([&out](DataReader& reader, SceneObject& root) { out.Connect(reader, root); });
}

void Animator::Connect(DataReader& reader, SceneObject& root) {
    _members.clear();
    // Enter and OnUpdate look states up with at(), which throws on a missing one, so a wrong start
    // or target is caught here while reading.
    if (!states.contains(start)) reader.Fail("has no state \"" + start + "\" to start with");
    const DataReader::Inside inside(reader, "states");
    for (auto& [name, state] : states) {
        const DataReader::Inside insideState(reader, name);
        ConnectKeys(reader, root, name, state);
        for (const auto& [when, next] : state.next) {
            if (!states.contains(next)) reader.Fail("leads to a state \"" + next + "\" that is not there");
        }
    }
}

void Animator::ConnectKeys(DataReader& reader, SceneObject& root, const std::string& stateName, AnimatorState& state) {
    const DataReader::Inside inside(reader, "keys");
    for (const auto& [owner, members] : state.keys) {
        const DataReader::Inside insideOwner(reader, owner);
        // "SpriteRenderer@Canopy" splits at 14 into a component and an object; "@Canopy" splits at
        // 0 and means the object's own members.
        const auto at = owner.find('@');
        auto* object = at == std::string::npos ? nullptr : root.Find(std::string_view(owner).substr(at + 1));
        if (!object) reader.Fail("there is no such object below \"" + root.Name() + "\"");
        TemplateReader::CheckMeaning(reader, Object(), *object, root);
        const auto* type = at == 0 ? nullptr : ComponentTypes::Get().Find(owner.substr(0, at));
        auto* component = type ? type->find(*object) : nullptr;
        if (at > 0 && !component) reader.Fail("the object \"" + object->Name() + "\" has no such component");
        for (const auto& [name, keys] : members) {
            const DataReader::Inside insideMember(reader, name);
            const auto fullName = owner + "." + name;
            auto moved = std::ranges::find(_members, fullName, &MovedMember::name);
            if (moved == _members.end()) {
                auto member = component ? type->member(*component, name) : FindMember(*object, name);
                if (!member) reader.Fail("there is no such member that can be moved");
                moved = _members.insert(moved, {.name = fullName, .member = std::move(member)});
            }
            const auto& track = moved->tracks[stateName] = ReadTrack(reader, keys, *moved);
            // Can lengthen the state but not shorten it: with a last key at 0.4, 0 becomes 0.4 and
            // 1 stays 1.
            if (state.seconds < track.back().time) state.seconds = track.back().time;
        }
    }
}

Animator::Track Animator::ReadTrack(DataReader& reader, const Value& value, const MovedMember& moved) {
    const auto* list = value.As<Value::List>();
    if (!list || list->empty()) reader.FailExpected("a list of keys", value);
    Track track;
    for (std::size_t index = 0; index < list->size(); ++index) {
        const DataReader::Inside inside(reader, index);
        const auto* parts = (*list)[index].As<Value::List>();
        if (!parts || parts->size() < 2 || parts->size() > 3) reader.Fail("expected [seconds, value] or [seconds, value, ease]");
        Key key{.value = moved.member.get()};
        ReadValue(reader, (*parts)[0], key.time);
        // Equal times pass and make a jump, as At takes the later of the two.
        if (!track.empty() && key.time < track.back().time) reader.Fail("times must grow");
        auto* size = moved.name.ends_with(".scale") ? std::get_if<Vector3>(&key.value) : nullptr;
        if (size && (*parts)[1].IsNumber()) *size = Vector3(1, 1, 1) * static_cast<float>((*parts)[1].Number());
        else std::visit([&](auto& content) { ReadValue(reader, (*parts)[1], content); }, key.value);
        if (parts->size() == 3) ReadValue(reader, (*parts)[2], key.ease);
        track.push_back(std::move(key));
    }
    return track;
}

// ------------------------------------------------------------- running

MemberValue Animator::At(const Track& track, float time) {
    // Finds the first key later than the time, so the divisor below is above 0. Between keys at 0
    // and 0.4 s, a time of 0.1 gives a share of 0.25 before easing. Outside the keys the nearest
    // one holds.
    const auto next = std::ranges::upper_bound(track, time, {}, &Key::time);
    if (next == track.begin()) return next->value;
    const auto& last = *std::prev(next);
    if (next == track.end()) return last.value;
    return Between(last.value, next->value, Evaluate(next->ease, (time - last.time) / (next->time - last.time)));
}

void Animator::OnCreated() {
    for (auto& moved : _members) moved.rest = moved.member.get();
}

void Animator::OnDisabled() {
    _triggers.clear();
    _bools.clear();
}

void Animator::CheckName(const std::string& name) const {
    for (const auto& [stateName, state] : states) {
        if (state.next.contains(name) || state.next.contains(std::string(Not) + name)) return;
    }
    LogWarning("[Animator] No state of \"{0}\" waits for \"{1}\"", Object().Name(), name);
}

void Animator::SetTrigger(const std::string& name) {
    CheckName(name);
    if (IsRunning()) _triggers.insert(name);
}

// Unlike a trigger, a bool may be set while the animator is off: Reset leaves it be.
void Animator::SetBool(const std::string& name, bool value) {
    CheckName(name);
    if (value) _bools.insert(name);
    else _bools.erase(name);
}

void Animator::Reset() {
    _triggers.clear();
    Enter(start, 0);
    Show();
}

// Takes the blend passed in, not the state's own, and does not raise onStateExited.
void Animator::Play(const std::string& state, float blend) {
    if (!states.contains(state)) return LogError("[Animator] \"{0}\" has no state \"{1}\"", Object().Name(), state);
    Enter(state, blend);
    Show();
}

// A loop keeps counting: two and a half rounds give 2.5. A state without length counts as at its
// end.
float Animator::Progress() const { return _now && _now->seconds > 0 ? _time / _now->seconds : 1; }

void Animator::Enter(const std::string& state, float blend) {
    _now = &states.at(state);
    _state = state;
    ++_entries;
    _clockTime = Time().At(clock);
    _time = 0;
    // Below 0, so that a moment at 0 is still due.
    _toldUntil = -1;
    _blend = blend;
    _isSettled = _isStill = false;
    for (auto& moved : _members) {
        const auto track = moved.tracks.find(state);
        moved.track = track == moved.tracks.end() ? nullptr : &track->second;
        // When a blend is cut short this is the half-blended value, so the next one starts without
        // a jump.
        if (blend > 0) moved.from = moved.member.get();
    }
}

void Animator::OnUpdate() {
    const double now = Time().At(clock);
    _time += static_cast<float>(now - std::exchange(_clockTime, now)) * speed;
    // The bound also keeps states of no length that lead to each other from going round for ever.
    for (std::size_t left = states.size(); left > 0; --left) {  // a short state may be over in the same frame
        if (!RaiseMoments()) return;
        const auto next = FindNext();
        if (next.state.empty()) break;
        // Copied, with tellsExit, before Enter replaces _state and _now.
        const auto exited = _state;
        const bool tellsExit = _now->tellsExit;
        Enter(next.state, states.at(next.state).blend);
        // A state of 0.4 s left at 0.45 s starts the next one at 0.05 s.
        _time = next.time;
        const int entry = _entries;
        if (tellsExit) onStateExited.Raise(*this, exited);
        // A listener that called Play or Reset has already shown its new state.
        if (!IsRunning() || entry != _entries) return;
    }
    Show();
}

Animator::Next Animator::FindNext() {
    // Conditions are tried in the sorted order of the map, before the end. A trigger is used up by
    // leading on, unless a bool of the same name already did.
    for (const auto& [when, state] : _now->next) {
        if (when == AtEnd) continue;
        if (when.starts_with(Not) ? !_bools.contains(when.substr(Not.size())) : _bools.contains(when) || _triggers.erase(when) > 0) return {state, 0};
    }
    const auto end = _now->next.find(AtEnd);
    if (end == _now->next.end() || _time < _now->seconds) return {};
    return {end->second, _time - _now->seconds};
}

/// False when a listener has switched the animator off or sent it elsewhere.
bool Animator::RaiseMoments() {
    const float since = std::exchange(_toldUntil, _time);
    const int entry = _entries;
    for (const auto& moment : _now->moments) {
        const float length = _now->loops ? _now->seconds : 0;
        float at = moment.at;
        // Moves on to the first round after the time last told: a moment at 0.2 in a loop of 1 s,
        // told until 2.5, is next due at 3.2.
        if (length > 0 && at <= since) at += length * (std::floor((since - at) / length) + 1);
        while (at > since && at <= _time) {
            onMoment.Raise(moment.name, moment.argument);
            if (!IsRunning() || entry != _entries) return false;
            if (length <= 0) break;
            at += length;
        }
    }
    return true;
}

void Animator::Show() {
    if (_isStill) return;
    const bool isLooping = _now->loops && _now->seconds > 0;
    const float time = isLooping ? std::fmod(_time, _now->seconds) : _time;
    // Uses the time before wrapping, so that a loop does not blend anew each round.
    const float share = _blend > 0 ? Clamp01(_time / _blend) : 1;
    for (const auto& moved : _members) {
        if ((!moved.track && _isSettled) || moved.member.life.expired()) continue;
        const auto value = moved.track ? At(*moved.track, time) : moved.rest;
        moved.member.set(share < 1 ? Between(moved.from, value, share) : value);
    }
    _isSettled = share >= 1;
    // Set once the last values are written; from then on Show does nothing until the next Enter.
    _isStill = _isSettled && !isLooping && _time >= _now->seconds;
}

}  // namespace Larkspur::Engine
