#pragma once

#include "configurator/air/core/model/AirConfiguratorCoreModel.h"

namespace air {

// What kind of device the application runs on, and where its files lie there.
class AirNexilPlatformUtil : public ConfiguratorActor {
public:
    void created() override { s_instance = this; }
    static Ref<AirNexilPlatformUtil> getInstance(); // the one that the application has mapped

    static QString getMobileApplicationPath(const QString &path); // of a file that comes with the application

    bool isPhone() const;

private:
    Inject<IConfiguratorCoreModel> m_coreModel;
    static inline Weak<AirNexilPlatformUtil> s_instance;
};

} // namespace air
