/*
 * Fetches a model's document over HTTP and turns the outcome into a change of screen. A GET_DATAS
 * event runs the command that shows the loader and starts the request. The service answers with a
 * result or an error event, and either one runs a command that sets the shared cache, reports
 * PARSE_DATAS_COMPLETE to the modules and browses on. The cache is written before those messages
 * go out, so whoever hears them finds the new state in it.
 */
#include "configurator/b2c/productplan/ProductPlanRoute.h"

#include <QJsonArray>
#include <QJsonDocument>

#include "configurator/air/core/browse/BrowseEvents.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/events/FrameEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "configurator/b2c/productplan/ProductPlanDocument.h"
#include "configurator/common/core/model/ConfiguratorModelUtil.h"

namespace b2c {

using Service = ProductPlanGetDatasService;

void ProductPlanGetDatasService::created() {
    m_loader->complete.add(Handler{this, &Service::arrived});
    m_loader->ioError.add(Handler{this, &Service::failed});
    m_loader->securityError.add(Handler{this, &Service::failed});
    // Both events end the request that is under way, since its answer would send the visitor to a
    // screen no longer asked for.
    for (const QString &type : {AirBrowseEvent::WAIT_MODULE_READY, AirApplicationEvent::RESTART_APPLICATION})
        moduleBus()->addEventListener(type, Handler{this, [this] { m_loader->cancel(); }});
}

void ProductPlanGetDatasService::getDatas(const QString &modelKey) {
    // Kept before the load starts, so that answer() can tell whether the configuration that asked
    // is still the current one.
    m_opening = m_coreModel->initConfiguration();
    m_loader->load({.url = ConfiguratorLoadingUtil::getUrl(u"/api/vn/models/key/%1/config/"_s.arg(modelKey)),
                    .timeout = patience});
}

// Qt reads only objects and arrays, so the text is read as an array's one element.
void ProductPlanGetDatasService::arrived(const QByteArray &bytes) {
    const QByteArray text = QString::fromUtf8(bytes).toUtf8(); // without a byte order mark
    const QJsonArray values = QJsonDocument::fromJson('[' + text + ']').array();
    // An empty body gives "[]" and so no value, broken text gives an empty array, and "1,2" gives
    // two values. All of these count as failures, while "{}" gives exactly one value and passes.
    if (values.size() != 1) return failed();
    const auto document = make<ProductPlanDocument>();
    // A JSON null is a valid answer that means no document, so it goes out as a result with a null
    // reference and not as an error.
    document->json = values[0].toObject();
    answer(ProductPlanDatasEvent::GET_DATAS_RESULT,
           values[0].isNull() ? Ref<Object>() : Ref<Object>(document));
}

void ProductPlanGetDatasService::failed() { answer(ProductPlanDatasEvent::GET_DATAS_ERROR, nullptr); }

void ProductPlanGetDatasService::answer(const QString &type, const Ref<Object> &document) {
    // The weak reference locks to null once the old configuration is gone, so a late answer does
    // not match the live one and is dropped.
    if (m_opening.lock() == m_coreModel->initConfiguration()) dispatch<ProductPlanDatasEvent>(type, document);
}

namespace {

class ProductPlanGetDataCommand : public Command {
    Inject<ProductPlanGetDatasService> m_service;
    Inject<IConfiguratorCoreModel> m_coreModel;

public:
    void execute() override {
        dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
        m_service->getDatas(m_coreModel->currentConfiguration->modelKey);
    }
};

class ProductPlanParseDataResultCommand : public Command {
    Inject<ProductPlanDatasEvent> m_event;
    Inject<AirServicesModulesDataCacheModel> m_cache;
    Inject<AirConfigXmlManager> m_config;

public:
    void execute() override {
        m_cache->productPlan = m_event->data;
        const auto document = m_event->data.as<ProductPlanDocument>();
        // The null test must come first, because the helper takes the document by reference.
        // Without a document, or with one it cannot show, the way leads to EQUIPMENTS_MOTORS.
        const bool isShown = document && ProductPlanHelper::dataFormatIsAvailable(*document, *m_config);
        dispatchToModules(AirBrowseShortcut::browseToModule(isShown ? AirModuleOrigin::B2C_PRODUCT_PLAN
                                                                    : AirModuleOrigin::EQUIPMENTS_MOTORS));
        dispatchToModules<ProductPlanDatasEvent>(ProductPlanDatasEvent::PARSE_DATAS_COMPLETE);
    }
};

class ProductPlanErrorDataResultCommand : public Command {
    Inject<AirServicesModulesDataCacheModel> m_cache;

public:
    void execute() override {
        // Clears what an earlier model may have left, or its plan would stand in the cache for
        // this one.
        m_cache->productPlan = nullptr;
        dispatchToModules<ProductPlanDatasEvent>(ProductPlanDatasEvent::PARSE_DATAS_COMPLETE);
        dispatchToModules(AirBrowseShortcut::browseToModule(AirModuleOrigin::EQUIPMENTS_MOTORS));
    }
};

} // namespace

void mapProductPlanRoute(Context &root) {
    using Datas = ProductPlanDatasEvent;
    root.injector().mapSingleton<ProductPlanGetDatasService>();
    root.commands().map<Datas, ProductPlanGetDataCommand>(Datas::GET_DATAS);
    root.commands().map<Datas, ProductPlanParseDataResultCommand>(Datas::GET_DATAS_RESULT);
    root.commands().map<Datas, ProductPlanErrorDataResultCommand>(Datas::GET_DATAS_ERROR);
}

} // namespace b2c
