/*
 * Declares the panel that lists the salespeople and edits the dealer code. It holds no data of its
 * own beyond what its widgets show: setVendors() fills it, and its signals report what the user
 * asks for.
 */
#pragma once

#include "configurator/air/component/scroll/IAirScroll.h"
#include "configurator/b2c/vendormanager/AirVendorViewAbstract.h"
#include "configurator/b2c/vendormanager/AirVendorsModel.h"

namespace b2c {

// The list of salespeople, and the dealer code.
class AirVendorHomeView : public AirVendorViewAbstract {
public:
    void created() override;

    void setVendors(const AirVendorsModel::Vendors &vendors);
    QString sorelCode() const { return m_sorelCode->value(); }
    void setSorelCode(const QString &code) { m_sorelCode->setValue(code); }

    const Signal<> addVendorSignal;
    const Signal<QString> vendorEditSignal, vendorDeleteSignal; // the id

private:
    // Shared by the list's height and its rows, which must agree.
    static int rowHeight();
    int listWidth() const { return m_size.width() - 2 * margin(); }
    void addSorelCode(double bottom);
    void addList(double top, double bottom);

    Ref<IAirScroll> m_list;
    Ref<IAirTextInput> m_sorelCode;
    Ref<IAirLabel> m_noVendors;
};

} // namespace b2c
