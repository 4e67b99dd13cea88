#pragma once

#include "configurator/air/component/combo/AirComboBox.h"
#include "configurator/air/component/form/AirInputAbstract.h"
#include "configurator/air/component/form/InputFormVo.h"
#include "configurator/air/component/text/AirConfiguratorText.h"

namespace b2c {

using ExportFields = QMap<QString, Ref<IForm>>; // by id

// A drop-down list as a field of a form. Its value is the chosen entry's id. Opening it counts as taking the
// focus.
class AirRecapComboBox : public AirInputAbstract {
public:
    AirRecapComboBox(const QString &id, const QString &prompt, const QList<AirComboBoxVO> &entries);

    QString value() const override;
    void setValue(const QString &id) override; // one that no entry has shows the prompt; tells nobody
    const Signal<QString> &selectedSignal() const { return m_combo->comboSelectSignal(); }
    const Signal<QString> &openedSignal() const { return m_combo->comboOpenSignal(); }
    void hideItems() { m_combo->hideItems(); }

    double width() const override { return m_combo->width(); }
    double height() const override { return m_combo->height(); }

private:
    const QString m_prompt;
    const QList<AirComboBoxVO> m_content;
    const Ref<AirComboBox> m_combo;
};

// What is wrong with the field beside it.
class AirRecapInputError : public AirConfiguratorText {
public:
    AirRecapInputError(double width, Align align);

    void setText(const QString &message);
    void clear() { setText(u" "_s); }
};

struct AirRecapFormFactory {
    static Ref<IForm> create(const InputFormVo &description); // none for an unknown type
};

struct AirRecapFormValidator {
    static QMap<QString, QString> getErrors(const ExportFields &fields); // the messages, by field
};

} // namespace b2c
