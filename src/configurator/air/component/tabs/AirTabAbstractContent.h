#pragma once

#include "configurator/air/core/view/AirConfiguratorView.h"

namespace air {

struct AirTabContentState {
    static inline const QString READY = u"READY"_s;
    static inline const QString SHOW = u"SHOW"_s;
    static inline const QString SHOW_COMPLETE = u"SHOW_COMPLETE"_s;
    static inline const QString HIDE = u"HIDE"_s;
    static inline const QString HIDE_COMPLETE = u"HIDE_COMPLETE"_s;
    static inline const QString UPDATE = u"UPDATE"_s; // its height changed
};

// What a tab shows. It is made at its tab's first selection and kept. Each time it enters the stage, its
// mediator calls ready() once it is laid out; only then it fades in.
class AirTabAbstractContent : public AirConfiguratorView {
public:
    using StateSignal = Signal<QString, Ref<AirTabAbstractContent>>;

    AirTabAbstractContent() { setAlpha(0); }

    void setStateSignal(const StateSignal &signal) { m_stateSignal = signal; }
    void setState(const QString &state) { m_stateSignal.dispatch(state, this); }

    virtual void ready() { setState(AirTabContentState::READY); }
    void show(double seconds = 0.35, double delay = 0, const Callback<> &callback = {}) override;
    virtual void showComplete() { setState(AirTabContentState::SHOW_COMPLETE); }
    void hide(double seconds = 0.25, double delay = 0, const Callback<> &callback = {}) override;
    virtual void hideComplete() { setState(AirTabContentState::HIDE_COMPLETE); }

private:
    void fade(bool in, double seconds, double delay, const Callback<> &callback);

    StateSignal m_stateSignal;
};

} // namespace air
