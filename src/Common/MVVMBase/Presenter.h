#pragma once
// Screens show view models: plain bags of what is to be seen. A presenter makes them from the services, for the one view that shows them.
// A controller that has changed something asks MvvmRepo::UpdateViews<TViewModel>(); only a view that is shown then fetches anew.
#include <algorithm>

#include "Common/MVVMBase/View.h"

namespace Larkspur::Common {

/// Base of every view model.
struct ViewModel {};

/// Carries out what the interface asks for; found by its class.
class IController : public Engine::Lifetime {};

class IPresenter : public Engine::Lifetime {
public:
    virtual std::type_index ViewModelType() const = 0;
    virtual Engine::Task<> UpdateData() = 0;
};

/// A view as its presenter sees it.
template <class TViewModel>
class IModelListener {
public:
    virtual ~IModelListener() = default;
    virtual bool IsListening() const = 0;
    virtual void Receive(TViewModel model) = 0;
};

template <class TViewModel>
class Presenter : public IPresenter {
public:
    void AddListener(IModelListener<TViewModel>& listener) { _listeners.push_back(&listener); }

    std::type_index ViewModelType() const override { return typeid(TViewModel); }
    virtual Engine::Task<TViewModel> Fetch() = 0;

    /// Fetches for all views that listen now. Several may be under way: an older one never replaces a newer one.
    Engine::Task<> UpdateData() override {
        if (std::ranges::none_of(_listeners, &Presenter::IsListening)) co_return;
        const int fetch = ++_lastFetch;
        auto model = co_await Fetch();
        if (fetch < _shownFetch) co_return;
        _shownFetch = fetch;
        Model = std::move(model);
        for (const auto& listener : std::vector(_listeners)) {
            if (IsListening(listener)) listener->Receive(Model);
        }
    }

protected:
    TViewModel Model;

private:
    using Listener = Engine::Ref<IModelListener<TViewModel>>;
    static bool IsListening(const Listener& listener) { return listener && listener->IsListening(); }

    std::vector<Listener> _listeners;
    int _lastFetch = 0, _shownFetch = 0;
};

/// The registered presenter of a view model, or none. Views keep it: when the game closes, the registry may go before them.
std::shared_ptr<IPresenter> FindPresenter(std::type_index viewModelType);

/// A view with a view model, which it fetches each time it is shown. `Base` is the kind of view: View, IScreen, ILayout.
template <class TViewModel, class Base = View>
class ViewOf : public Base, public IModelListener<TViewModel> {
public:
    void OnEnabled() override { _isAwake = true; }
    void OnDisabled() override { _isAwake = false; }

    Engine::Task<> RefreshData() {
        if (auto* presenter = GetPresenter<Presenter<TViewModel>>()) co_await presenter->UpdateData();
        else Receive(Model);
    }

protected:
    TViewModel Model;

    /// Draws the view from its model.
    virtual void UpdateView() = 0;
    template <class TPresenter>
    TPresenter* GetPresenter() {
        if (!_presenter) {
            _presenter = std::dynamic_pointer_cast<Presenter<TViewModel>>(FindPresenter(typeid(TViewModel)));
            if (_presenter) _presenter->AddListener(*this);
        }
        return dynamic_cast<TPresenter*>(_presenter.get());
    }

    /// A failed fetch must not leave an empty screen: the view goes on with the model that it has.
    Engine::Task<> InternalOnShow() override {
        _isAwake = true;
        const auto refreshing = RefreshData();
        co_await this->Attempt(refreshing);
        if (refreshing.HasFailed()) Receive(Model);
    }

private:
    bool IsListening() const override { return _isAwake && this->IsShown(); }
    void Receive(TViewModel model) override {
        Model = std::move(model);
        this->Attempt([this] { UpdateView(); });
    }

    std::shared_ptr<Presenter<TViewModel>> _presenter;
    bool _isAwake = false;  // from the start of its show until it is disabled
};

}  // namespace Larkspur::Common
