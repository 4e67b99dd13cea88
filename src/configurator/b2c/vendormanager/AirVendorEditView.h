#pragma once

#include "configurator/air/component/scroll/IAirScroll.h"
#include "configurator/air/core/model/AirRecapVendorVo.h"
#include "configurator/b2c/vendormanager/AirEditFormBaseComponent.h"
#include "configurator/b2c/vendormanager/AirVendorViewAbstract.h"

namespace b2c {

// The form of one salesperson.
class AirVendorEditView : public AirVendorViewAbstract {
public:
    void created() override;

    void setVendorVo(const Ref<AirRecapVendorVo> &vendor); // none: an empty form for a new one
    Ref<AirRecapVendorVo> getVendorVo() const;             // a new record, with the edited one's id
    void setIpnRequired(bool required);
    bool validateForm(); // shows every error, with the caret at the first
    void moveFocus(bool forward) override;

private:
    using Text = QString AirRecapVendorVo::*;
    struct Field {
        Text text;
        Ref<AirEditFormBaseComponent> view;
    };

    Ref<AirEditFormBaseComponent> addLine(Text text, const QString &labelKey);
    void addArea(Text text, const QString &labelKey, double height);
    Ref<AirEditFormBaseComponent> addField(Text text, const QString &labelKey,
                                           const Ref<IAirEditable> &input);
    void enter(const AirEditFormBaseComponent &field);

    Ref<IAirScroll> m_scroll;
    QList<Field> m_fields;
    Ref<AirEditFormBaseComponent> m_ipn;
    QString m_id;
};

} // namespace b2c
