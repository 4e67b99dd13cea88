#pragma once

#include "configurator/air/core/events/GarageEvents.h"
#include "configurator/air/core/settings/AirConfigBaseXmlManager.h"
#include "configurator/air/core/settings/AirConfigXmlManager.h"
#include "configurator/air/visualization/AirImagesLoaderService.h"
#include "configurator/b2c/garage/GarageService.h"
#include "configurator/common/core/finance/FinanceModel.h"

namespace b2c {

// The cars that are kept on this device; one object for the whole run. Each operation has ended, and has told
// its result as a GarageModelEvent on the module bus, when it returns. What can't be written changes nothing.
class GarageModel : public ConfiguratorActor {
public:
    void getConfigs(); // reads the file anew; a damaged one starts over with what is left
    void readOnce();   // reads it unless that was done; says nothing of a failure
    // One that was kept by itself takes the name that it is given now. What somebody has named never changes.
    void addConfig(const GarageConfigVo &car);
    void deleteConfig(int index);

    // Newest first, then those added since the last read. Of a damaged file, what is left.
    const QList<GarageConfigVo> &listConfigs() const { return m_configs; }
    const GarageConfigVo *entryOf(const GarageConfigVo &car) const; // with the same offer; none is null
    bool isFull() const; // of cars that somebody has saved: those that were left behind make room
    bool isDamaged() const { return m_file == GarageService::State::Damaged; }

    bool isValidConf() const; // the car in progress is complete enough to be kept
    // The car in progress as an entry, but for its link.
    GarageConfigVo currentConfig(const QString &name) const;
    static QString getCreatedDateLabel(const GarageConfigVo &car);

    // Each car's picture is told on the root's own bus: AirImageLoadEvent::LOADED, with its index of now.
    void startLoadImages();
    void disposeImages();
    QSize imageSize{293, 250};

    // The save under way.
    Callback<> funcToExecute, funcToStay; // of whoever waits to leave the car in progress
    bool autoSave = false;
    bool isSilent = false;                      // where it has worked
    bool isUnattended = false;                  // the visitor has gone
    bool hasFailed = false;                     // once already
    std::optional<GarageConfigVo> configToSave; // until it is kept, or given up
    Ref<DConfiguration> configurationToSave;    // its link is asked for, whatever the visitor does meanwhile
    QString givenName;                          // until the car is kept, or gone: nobody types it twice

    std::optional<GarageConfigVo> configToLoad, configToDelete; // saving another may move it in the list

private:
    int limit() const;
    const GarageService &service();
    void read();
    bool write(const QList<GarageConfigVo> &configs);
    void imageLoaded(Ref<MortiseLoaderResult> image);
    void imageFailed(Ref<MortiseLoaderResult> image);

    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<FinanceModel> m_finance;
    Inject<IAirImagesLoaderService> m_loader;
    Inject<AirConfigXmlManager> m_config;
    Inject<AirConfigBaseXmlManager> m_configBase;

    std::optional<GarageService> m_service;
    QList<GarageConfigVo> m_configs;
    GarageService::State m_file = GarageService::State::Unread;
    int m_queue = 0;
    std::vector<Clock::CallToken> m_comingImages;
};

} // namespace b2c
