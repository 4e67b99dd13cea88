#pragma once

#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "configurator/air/core/model/AirRecapVendorVo.h"
#include "configurator/common/core/context/ConfiguratorActor.h"

namespace b2c {

// The showroom's salespeople and its dealer code. It reads its file when it is made; every change reaches the
// core model, and asks for the file to be written.
class AirVendorsModel : public ConfiguratorActor {
public:
    using Vendors = std::vector<Ref<AirRecapVendorVo>>;

    static inline const QString XML_PATH = u"vendors.xml"_s;
    static constexpr size_t MAX_VENDORS = 10;

    void created() override;

    const Vendors &getVendors() const { return m_vendors; }
    Ref<AirRecapVendorVo> getVendorById(const QString &id) const;
    void setVendors(const Vendors &vendors);
    bool isFull() const { return m_vendors.size() >= MAX_VENDORS; }
    // In the place of the one with its id, else at the end. False when there is no room for it.
    bool addVendor(const Ref<AirRecapVendorVo> &vendor);
    const Ref<AirRecapVendorVo> &vendorToDelete() const { return m_toDelete; }
    void setVendorToDelete(const Ref<AirRecapVendorVo> &vendor) { m_toDelete = vendor; }
    void deleteVendor(Ref<AirRecapVendorVo> vendor = {}); // without one, the marked one

    QString getSOREL() const { return m_sorel; }
    void setSOREL(const QString &code);

    void saveXML(); // raises an Error when it can't; the old file is then still whole

    Ref<MortiseSprite> module; // the manager, while it is open

private:
    void load();
    bool read();
    void append(Vendors &vendors, const Ref<AirRecapVendorVo> &vendor);
    void store(const Vendors &vendors);

    Inject<IConfiguratorCoreModel> m_coreModel;
    Vendors m_vendors;
    QString m_sorel;
    int m_lastId = 0;
    Ref<AirRecapVendorVo> m_toDelete;
    bool m_isFileDamaged = false; // and still in its place
};

} // namespace b2c
