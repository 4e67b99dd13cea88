/*
 * Holds the plain data of a form field and gives the calls about freezing and typing empty
 * defaults, so that a field without a text to type into, such as a label, needs to override none
 * of them. Subclasses with an editor replace value(), setValue() and stageText() together, as the
 * text then lives in the editor and m_value stays unused.
 */
#pragma once

#include "configurator/air/component/form/IForm.h"
#include "mortise/core/display/MortiseSprite.h"

namespace air {

// What every field of a form keeps, and how it is greyed out.
class AirInputAbstract : public MortiseSprite, public virtual IForm {
public:
    explicit AirInputAbstract(const QString &id = {})
        : m_id(id) {}

    QString id() const override { return m_id; }
    QString value() const override { return m_value; }
    void setValue(const QString &value) override { m_value = value; }
    QString type() const override { return m_type; }
    void setType(const QString &type) override { m_type = type; }
    QString validateType() const override { return m_validateType; }
    void setValidateType(const QString &type) override { m_validateType = type; }
    bool isRequired() const override { return m_required; }
    void setRequired(bool required) override { m_required = required; }

    void freeze() override {}
    void unfreeze() override {}
    void unfreezeIfFocus() override {}
    void refreshStageText() override {}
    Signal<> needScrollSignal() const override { return m_needScroll; }
    void setNeedScrollSignal(const Signal<> &signal) override { m_needScroll = signal; }
    Ref<TextField> stageText() const override { return {}; }

    void deactivate() override { setActive(false); }
    void activate() override { setActive(true); }
    // There is no flag of its own for this: whatever changes mouseEnabled() changes the answer
    // too.
    bool isEnabled() const override { return mouseEnabled(); }

protected:
    // Both activate() and deactivate() end here, so a subclass extends this one method and calls
    // it first.
    virtual void setActive(bool active) {
        setMouseEnabled(active);
        setMouseChildren(active);
        setColorTransform(active ? ColorTransform() : ColorTransform::tint(0xCCCCCC, 0.2));
    }

private:
    QString m_id, m_value, m_type, m_validateType;
    bool m_required = false;
    Signal<> m_needScroll;
};

} // namespace air
