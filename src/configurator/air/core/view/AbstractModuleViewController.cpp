/*
 * Swaps a module's views in sequence: the current one hides and is removed before the next is
 * fetched and added. Views stay in m_views for reuse until dispose().
 */
#include "configurator/air/core/view/AbstractModuleViewController.h"

#include "mortise/core/resources/MortiseFactory.h"

namespace air {

void AbstractModuleViewController::showView(AirModuleViewOrigin origin, const Callback<> &callback) {
    hideView(Handler{this, [this, origin, callback] {
                         m_current = getView(origin);
                         if (!m_current) return callback();
                         addChild(m_current);
                         m_current->show(0, 0, callback);
                     }});
}

void AbstractModuleViewController::hideView(const Callback<> &callback) {
    if (!m_current) return callback();
    m_current->hide(0, 0, Handler{this, [this, callback] {
                                      // m_current is emptied before the callback, because
                                      // showView() sets the next view in it; clearing afterwards
                                      // would lose that view.
                                      removeChild(std::exchange(m_current, {}));
                                      callback();
                                  }});
}

Ref<AirConfiguratorView> AbstractModuleViewController::getView(AirModuleViewOrigin origin) {
    auto &view = m_views[origin];
    // A failed lookup leaves an empty entry, so the next call asks the factory again.
    if (!view) view = MortiseFactory::getInstance().getImplementationById<AirConfiguratorView>(origin.name());
    return view;
}

void AbstractModuleViewController::dispose() {
    for (const auto &view : std::exchange(m_views, {}))
        if (view) view->dispose();
    m_current = {};
    AirViewLayer::dispose();
}

} // namespace air
