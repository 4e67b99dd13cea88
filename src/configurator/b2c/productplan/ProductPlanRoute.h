#pragma once

#include "configurator/common/core/model/ConfiguratorCoreModel.h"

namespace b2c {

// Fetches a model's document, and answers with GET_DATAS_RESULT or GET_DATAS_ERROR on the root's bus. It says
// nothing when the visitor has meanwhile gone to another car or another screen.
class ProductPlanGetDatasService : public ConfiguratorActor {
public:
    static constexpr double PATIENCE = 10000; // milliseconds: the way on doesn't wait longer for a brochure

    void created() override;
    void getDatas(const QString &modelKey);
    void dispose() override;

private:
    void arrived(const QByteArray &bytes);
    void failed();
    void answer(const QString &type, const Ref<Object> &document);
    void giveUp();

    Inject<IConfiguratorCoreModel> m_coreModel;
    const Ref<HttpLoader> m_loader = make<HttpLoader>();
    QString m_modelKey;
    Weak<DConfiguratorInfos> m_opening; // of the configuration that asked
    Clock::CallToken m_patience;
};

// From an opened model to its product plan, or, where it has none to show, to level and motor.
void mapProductPlanRoute(Context &root);

} // namespace b2c
