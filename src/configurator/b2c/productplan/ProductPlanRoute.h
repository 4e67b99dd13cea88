#pragma once

#include "configurator/common/core/model/ConfiguratorCoreModel.h"

namespace b2c {

// Fetches a model's document, and answers with GET_DATAS_RESULT or GET_DATAS_ERROR on the root's bus. It says
// nothing when the visitor has meanwhile gone to another car or another screen.
class ProductPlanGetDatasService : public ConfiguratorActor {
public:
    static inline int patience = 10000; // milliseconds without a byte: the way on waits for no brochure

    void created() override;
    void getDatas(const QString &modelKey);

private:
    void arrived(const QByteArray &bytes);
    void failed();
    void answer(const QString &type, const Ref<Object> &document);

    Inject<IConfiguratorCoreModel> m_coreModel;
    const Ref<HttpLoader> m_loader = make<HttpLoader>();
    Weak<DConfiguratorInfos> m_opening; // of the configuration that asked
};

// From an opened model to its product plan, or, where it has none to show, to level and motor.
void mapProductPlanRoute(Context &root);

} // namespace b2c
