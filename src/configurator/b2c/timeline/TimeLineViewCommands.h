#pragma once

#include "configurator/b2c/timeline/B2CTimeLineListView.h"
#include "configurator/b2c/timeline/B2CTimeLineMenuView.h"

namespace b2c {

// Keeps the tab and the list while they are not shown. Each is made when it is first wanted: the timeline
// starts before the symbols and the texts are there.
class B2CTimeLineViewsModel : public IDisposable {
public:
    const Ref<B2CTimeLineMenuView> &menuRight();
    const Ref<B2CTimeLineListView> &getViewList();
    bool isListOpen() const { return m_tab && m_tab->selected(); }
    void dispose() override;

    bool menuRightClosed = true; // or sliding out

private:
    Ref<B2CTimeLineMenuView> m_tab;
    Ref<B2CTimeLineListView> m_list;
};

// When the tab comes and goes, and when the list opens and closes.
void mapTimeLineViewCommands(Context &timeline);

} // namespace b2c
