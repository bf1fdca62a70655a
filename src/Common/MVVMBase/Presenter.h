#pragma once
// Screens show view models: plain bags of what is to be seen. A presenter makes them from the services, for the one view that shows them.
// A controller that has changed something asks MvvmRepo::UpdateViews<TViewModel>(); only a view that is shown then fetches anew.
#include "Common/MVVMBase/View.h"
#include "Engine/Basics/Log.h"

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
    /// The view that is enabled now.
    void SetListener(IModelListener<TViewModel>& listener) { _listener = &listener; }
    void UnsetListener() { _listener = nullptr; }

    std::type_index ViewModelType() const override { return typeid(TViewModel); }
    virtual Engine::Task<TViewModel> Fetch() = 0;

    Engine::Task<> UpdateData() override {
        if (!_listener || !_listener->IsListening()) co_return;
        Model = co_await Fetch();
        if (_listener) _listener->Receive(Model);  // it may have gone meanwhile
    }

protected:
    TViewModel Model;

private:
    IModelListener<TViewModel>* _listener = nullptr;
};

/// The registered presenter of a view model, or none. Views keep it: when the game closes, the registry may go before them.
std::shared_ptr<IPresenter> FindPresenter(std::type_index viewModelType);

/// A view with a view model, which it fetches each time it is shown. `Base` is the kind of view: View, IScreen, ILayout.
template <class TViewModel, class Base = View>
class ViewOf : public Base, private IModelListener<TViewModel> {
public:
    void OnEnabled() override {
        if (!_presenter) _presenter = std::dynamic_pointer_cast<Presenter<TViewModel>>(FindPresenter(typeid(TViewModel)));
        if (_presenter) _presenter->SetListener(*this);
    }
    void OnDisabled() override {
        if (_presenter) _presenter->UnsetListener();
    }

    Engine::Task<> RefreshData() {
        if (_presenter) Model = co_await _presenter->Fetch();
        UpdateView();
    }

protected:
    TViewModel Model;

    /// Draws the view from its model.
    virtual void UpdateView() = 0;
    template <class TPresenter>
    TPresenter* GetPresenter() const { return dynamic_cast<TPresenter*>(_presenter.get()); }

    /// A failed fetch must not leave an empty screen: the view goes on with the model that it has.
    Engine::Task<> InternalOnShow() override {
        try {
            co_await RefreshData();
            co_return;
        } catch (const std::exception& error) {
            Engine::LogError("[{0}] Its data could not be fetched: {1}", this->Object().Name(), error);
        }
        UpdateView();
    }

private:
    bool IsListening() const override { return this->IsShown(); }
    void Receive(TViewModel model) override {
        Model = std::move(model);
        UpdateView();
    }

    std::shared_ptr<Presenter<TViewModel>> _presenter;
};

}  // namespace Larkspur::Common
