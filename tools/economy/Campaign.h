#pragma once
// A usual player on his way through the campaign. The game's own services pay, sell and draw lots; only the driving is made up, and films
// end at once. The same number plays the same campaign.
#include "CrestlineSystem/Facade/CrestlineFacade.h"
#include "tests/InterfaceAdapter/GameAdapters.h"

namespace Larkspur::Tools {

/// What one level has brought, with the runs that were lost on the way.
struct LevelEarnings {
    double delivery = 0, driving = 0, lostRuns = 0, besides = 0;  // coins
    double gems = 0;                                              // had so far
    double boughtParts = 0;
    std::array<double, 4> parts{};  // levels, the highest first

    double Coins() const { return delivery + driving + lostRuns + besides; }
    LevelEarnings& operator+=(const LevelEarnings& other);
};

class Campaign {
public:
    explicit Campaign(int number);
    /// In their order.
    LevelEarnings Play(int level);

private:
    bool Happens(double chance) { return _luck.Double() < chance; }
    /// Coins that came while it was done.
    template <class TWork>
    int CoinsFrom(TWork work) {
        const int before = _game.User().Resources.Coins;
        work();
        return _game.User().Resources.Coins - before;
    }

    void Begin(int level);
    const CrestlineSystem::CrestlineEvents& Road();
    void DriveSome(int level);
    void Lose(int level, LevelEarnings& earnings);
    void Deliver(int level, LevelEarnings& earnings);
    void PullSlotMachine();
    void FetchRewards();
    void OpenBoxes();
    void SpendTheDay();
    int BuyParts();

    Engine::Random _luck;
    InterfaceAdapter::GameAdapters _game;
    int _number;
};

}  // namespace Larkspur::Tools
