#pragma once
// Moves the parts of a template through authored states.
//
//   "Animator": {
//     "start": "Folded",
//     "states": {
//       "Folded":  { "next": { "ParachuteOpen": "Opening" } },
//       "Opening": { "keys": { "@Canopy": { "scale": [[0, 0.1], [0.4, 1, "BackOut"]], "rotation": [[0, -20], [0.4, 0]] },
//                              "SpriteRenderer@Canopy": { "colour": [[0, "#FFFFFF00"], [0.1, "#FFFFFF"]] } },
//                    "next": { "end": "Open" } },
//       "Open":    { "loops": true, "keys": { "@Canopy": { "rotation": [[0, 0], [0.7, 5, "SineInOut"], [1.4, 0, "SineInOut"]] } },
//                    "next": { "ParachuteClose": "Closing" } },
//       "Closing": { "blend": 0.1, "keys": { "@Canopy": { "scale": [[0, 1], [0.3, 0, "QuadraticIn"]] } }, "next": { "end": "Folded" },
//                    "tellsExit": true } } }
//
// Keys stand where a template has a value: [seconds, value], and how it comes there from the key before, if not straight. Numbers,
// places, sizes and colours move; sprites and "active" change at their key. "@" is the template's own object, as in references.
// What a state does not move goes back to what it was in the template, so every state looks the same however it was reached.
//
// "next" leads to other states: at the "end" of the keys, at a trigger, or while a bool is true ("Active") or not ("not Active").
// Switched off and on again an animator is at its start, without triggers, bools and notices.
#include <map>
#include <set>
#include <string>
#include <vector>

#include "Engine/Animation/Ease.h"
#include "Engine/Basics/Event.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Scenes/Member.h"
#include "Engine/Scenes/Template.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::Engine {

struct AnimatorState {
    struct Moment {
        float at = 0;
        std::string name, argument;
        DESCRIBE(Moment, at, name, argument)
    };
    float seconds = 0;  // at least up to the last key
    bool loops = false;
    float blend = 0;    // seconds in which it takes over from what was there before
    bool tellsExit = false;
    std::map<std::string, std::map<std::string, Value>> keys;
    std::vector<Moment> moments;  // raise onMoment
    std::map<std::string, std::string> next;
    DESCRIBE(AnimatorState, seconds, loops, blend, tellsExit, keys, moments, next)
};

class Animator : public Component {
public:
    std::string start;
    std::map<std::string, AnimatorState> states;
    float speed = 1;
    Clock clock = Clock::Scaled;
    DESCRIBE(Animator, start, states, speed, clock)

    /// Waits until a state leads on by it. One that comes while the animator is off is lost.
    void SetTrigger(const std::string& name);
    void SetBool(const std::string& name, bool value);
    /// Goes to a state at once, or blends into it.
    void Play(const std::string& state, float blend = 0);
    /// Back to the start, without a word.
    void Reset();

    const std::string& State() const { return _state; }
    /// 1 at the end of the state's keys, and on from there.
    float Progress() const;

    /// After a state with "tellsExit" was left.
    Event<Animator&, const std::string&> onStateExited;
    /// A moment of a state has come: its name and argument.
    Event<const std::string&, const std::string&> onMoment;

    void OnCreated() override;
    void OnEnabled() override { Reset(); }
    void OnUpdate() override;
    void OnDisabled() override;

private:
    friend void ReadValue(DataReader& reader, const Value& value, Animator& out);

    struct Key {
        float time = 0;
        MemberValue value;
        Ease ease = Ease::Linear;
    };
    using Track = std::vector<Key>;
    struct MovedMember {
        std::string name;  // "SpriteRenderer@Canopy.colour"
        Member member;
        std::map<std::string, Track> tracks;  // by state
        MemberValue rest;                     // as in the template
        MemberValue from;                     // when the state began
        const Track* track = nullptr;         // of this state
    };

    void Connect(DataReader& reader, SceneObject& root);
    void ConnectKeys(DataReader& reader, SceneObject& root, const std::string& stateName, AnimatorState& state);
    static MemberValue At(const Track& track, float time);
    static Track ReadTrack(DataReader& reader, const Value& value, const MovedMember& member);

    void CheckName(const std::string& name) const;
    void Enter(const std::string& state, float blend);
    struct Next {
        std::string state;  // none: this one goes on
        float time = 0;     // that has already passed in it
    };
    Next FindNext();
    bool RaiseMoments();
    void Show();

    std::vector<MovedMember> _members;
    std::set<std::string> _triggers, _bools;  // that are set
    std::string _state;
    const AnimatorState* _now = nullptr;
    int _entries = 0;          // how many states have begun
    double _clockTime = 0;
    float _time = 0;           // in this state
    float _toldUntil = -1;     // its moments
    float _blend = 0;
    bool _isSettled = false;   // what this state does not move has gone back
    bool _isStill = false;     // and what it moves has come to its end
};

void ReadValue(DataReader& reader, const Value& value, Animator& out);

}  // namespace Larkspur::Engine
