/*
 * Lays out the start panel of the manager, with its add button, list of salespeople and dealer
 * code, and refills the list on demand. created() works from both ends towards the middle: the add
 * button fixes the top of the list, the closing buttons fix the code line, and the list takes what
 * lies between. setVendors() then rebuilds the rows, whose callbacks go out through the view's
 * signals with an id.
 */
#include "configurator/b2c/vendormanager/AirVendorHomeView.h"

#include "configurator/air/component/vendor/AirListItemVendor.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/vendormanager/AirVendorManagerBundle.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

using Texts = AirVendorManagerBundle;

void AirVendorHomeView::created() {
    setTitle(ConfiguratorBundleUtil::getString(Texts::HOME_TITLE));
    const auto add = addButton(Texts::HOME_BUTTON_ADD_SALEMAN, AirColorConst::GREY_DARK, addVendorSignal);
    add->setX(m_size.width() - margin() - add->width());
    add->setY(m_title->y() + m_title->height() + margin());

    const double buttonsTop =
        addClosingButtons(Texts::HOME_BUTTON_SORELCODE_CANCEL, Texts::HOME_BUTTON_SORELCODE_SAVE, true);
    addSorelCode(buttonsTop - 2 * margin());
    // The code line must exist by now, as its top limits the list.
    addList(add->y() + add->height() + margin(), m_sorelCode->y() - margin());

    // Lies in the middle of the sheet, over the list; setVendors() decides whether it shows.
    m_noVendors = addLabel(Texts::HOME_NO_VENDORS);
    m_noVendors->setX(half(m_size.width() - m_noVendors->width()));
    m_noVendors->setY(half(m_size.height() - m_noVendors->height()));
}

int AirVendorHomeView::rowHeight() { return toInt(byDensity(60)); }

void AirVendorHomeView::addSorelCode(double bottom) {
    const auto label = addLabel(Texts::HOME_SORELCODE);
    m_sorelCode = MortiseFactory::getInstance().getImplementation<IAirTextInput>();
    m_sorelCode->setDefaultValue(ConfiguratorBundleUtil::getString(Texts::HOME_SORELCODE_DEFAULT_VALUE));
    label->setX(m_title->x());
    m_sorelCode->setX(label->x() + label->width() + margin());
    // The field's right edge falls on the middle of the list. With a margin of 20, a list 760 wide
    // and the field at 150, the width is 20 + 380 - 150 = 250.
    m_sorelCode->setWidth(margin() + listWidth() / 2 - m_sorelCode->x());
    m_sorelCode->setY(bottom - m_sorelCode->height());
    label->setY(m_sorelCode->y() + half(m_sorelCode->height() - label->height()));
    addChild(m_sorelCode);
}

void AirVendorHomeView::addList(double top, double bottom) {
    m_list = MortiseFactory::getInstance().getImplementation<IAirScroll>();
    // The height is a whole number of rows, so that none is cut at the lower edge: 370 of room
    // with rows of 60 gives 6 rows, or 360. One row is the least, even if there is no room.
    m_list->init(std::max(1, toInt((bottom - top) / rowHeight())) * rowHeight());
    m_list->setX(margin());
    m_list->setY(top);
    addChild(m_list);
}

void AirVendorHomeView::setVendors(const AirVendorsModel::Vendors &vendors) {
    while (m_list->numChildren() > 0) m_list->removeChildAt(0).as<IDisposable>()->dispose();
    // Turns one of the view's signals into a callback that a row can call with an id.
    const auto relay = [this](const Signal<QString> &signal) -> Callback<QString> {
        return Handler{this, [signal](const QString &id) { signal.dispatch(id); }};
    };
    for (const auto &vendor : vendors) {
        // The number of rows so far serves as the index, so the old rows must be gone before this
        // loop.
        const int index = m_list->numChildren();
        const auto row = make<AirListItemVendor>();
        row->build(vendor->id, u"VendorListItemMC"_s, index == 0, relay(vendorDeleteSignal),
                   relay(vendorEditSignal));
        row->setSize(listWidth(), rowHeight());
        row->setTexts(vendor->fullName(), vendor->email, AirVendorManagerCSS::VENDOR_LIST_ITEM_NAME,
                      AirVendorManagerCSS::VENDOR_LIST_ITEM_MAIL);
        row->setBackgroundColor(AirColorConst::GREY_ULTRA_LIGHT);
        row->setY(index * rowHeight());
        m_list->addChild(row);
    }
    m_list->update();
    m_noVendors->setVisible(vendors.empty());
}

} // namespace b2c
