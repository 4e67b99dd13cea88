#include "configurator/air/core/model/AirCarChooserModel.h"

namespace air {

void AirCarChooserModel::setCurrentModelsByKey(const QString &key, const QString &label) {
    m_currentFamilyKey = key;
    m_currentFamilyLabel = label;
    for (const auto &family : m_families)
        if (family->familyKey == key) {
            m_currentModels = family->models.copy();
            return;
        }
}

void AirCarChooserModel::setAllModels() {
    if (!m_families) return;
    m_currentModels = List<DNexilModel>::of();
    for (const auto &family : m_families) m_currentModels.addAll(family->models);
}

QString AirCarChooserModel::getModelKeyByLabel(const QString &modelLabel) const {
    QString key;
    for (const auto &family : m_families)
        for (const auto &model : family->models)
            if (model->modelLabel == modelLabel) key = model->modelKey;
    return key;
}

QString AirCarChooserModel::getFamilyKeyByModelKey(const QString &modelKey) const {
    QString key;
    for (const auto &family : m_families)
        for (const auto &model : family->models)
            if (model->modelKey == modelKey) key = family->familyKey;
    return key;
}

QString AirCarChooserModel::getColorByModelKey(const QString &modelKey) const {
    QString color;
    for (const auto &family : m_families)
        for (const auto &model : family->models)
            if (model->modelKey == modelKey) color = model->hexaColor;
    return color;
}

} // namespace air
