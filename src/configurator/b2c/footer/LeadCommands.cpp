#include "configurator/b2c/footer/LeadCommands.h"

#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "platform/device/Addresses.h"

namespace b2c {

namespace {

class LeadCommand : public Command {
    Inject<IAirConfigXmlManager> m_config;

protected:
    // The page is told which car it is about: the one on the home screen.
    void openPage(const QString &leadId) {
        const auto lead = m_config->getLeadById(leadId, m_footerModel->leadGroup());
        if (!lead || lead->url.trimmed().isEmpty()) return; // resolved, no address is the server's root
        const auto encoded = [](const QString &text) {
            return QString::fromLatin1(QUrl::toPercentEncoding(text));
        };
        const auto &home = *m_config->getHomeVo();
        QString url = lead->url;
        url.replace(u"{modelKey}"_s, encoded(home.modelKey));
        url.replace(u"{modelName}"_s, encoded(home.modelName));
        openAddress(
            QUrl(ConfiguratorVarsSingleton::getInstance().appDomain() + u'/').resolved(url).toString());
    }
    Inject<ICommonFooterModel> m_footerModel;
};

class B2CFooterButtonBarItemSelectCommand : public LeadCommand {
    Inject<HorizontalBarItemEvent> m_event;

public:
    void execute() override {
        const auto &item = m_event->item;
        const auto open = std::exchange(m_footerModel->currentButtonBarItem, nullptr);
        if (open) dispatch<CommonFooterModelEvent>(CommonFooterModelEvent::TOOLTIP_LIST_HIDE);
        if (item->vo().toolTipList.empty()) return openPage(item->vo().id);
        if (open == item) return; // the second tap closes it
        m_footerModel->currentButtonBarItem = item;
        dispatch<CommonFooterModelEvent>(CommonFooterModelEvent::TOOLTIP_LIST_UPDATED_SHOW,
                                         QPointF(item->x(), item->y()), item->vo().toolTipList);
    }
};

class B2CFooterListItemSelectCommand : public LeadCommand {
    Inject<TooltipListEvent> m_event;

public:
    void execute() override {
        m_footerModel->currentButtonBarItem = nullptr;
        dispatch<CommonFooterModelEvent>(CommonFooterModelEvent::TOOLTIP_LIST_HIDE);
        openPage(m_event->item->vo().id);
    }
};

} // namespace

void mapLeadCommands(CommandMap &commands) {
    commands.map<HorizontalBarItemEvent, B2CFooterButtonBarItemSelectCommand>(
        HorizontalBarItemEvent::ITEM_SELECTED);
    commands.map<TooltipListEvent, B2CFooterListItemSelectCommand>(TooltipListEvent::ITEM_SELECTED);
}

} // namespace b2c
