/*
 * Keeps a copy of the model range and a second list of the models now on offer, taken from one
 * family or from all. Lookups by label or key go through one search over the whole range, whatever
 * is on offer.
 */
#include "configurator/air/core/model/AirCarChooserModel.h"

namespace air {

// Key and label change even when no family matches.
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
    // A fresh list, so that filling it leaves the earlier one alone.
    m_currentModels = List<DNexilModel>::of();
    for (const auto &family : m_families) m_currentModels.addAll(family->models);
}

AirCarChooserModel::Place AirCarChooserModel::find(QString DNexilModel::*field, const QString &value) const {
    // Empty records let the getters read a field without a check.
    Place found{make<DNexilFamily>(), make<DNexilModel>()};
    for (const auto &family : m_families)
        for (const auto &model : family->models)
            if ((*model).*field == value) found = {family, model};
    return found;
}

QString AirCarChooserModel::getModelKeyByLabel(const QString &modelLabel) const {
    return find(&DNexilModel::modelLabel, modelLabel).model->modelKey;
}

QString AirCarChooserModel::getFamilyKeyByModelKey(const QString &modelKey) const {
    return find(&DNexilModel::modelKey, modelKey).family->familyKey;
}

QString AirCarChooserModel::getColorByModelKey(const QString &modelKey) const {
    return find(&DNexilModel::modelKey, modelKey).model->hexaColor;
}

} // namespace air
