#include "mortise/air/AirFileUtil.h"

#include "platform/device/Files.h"

namespace mortise {

using Folder = Files::Folder;

static XmlNode readXml(Folder folder, const QString &path) {
    const XmlNode root = XmlNode::parse(Files::read(folder, path));
    if (!root) throw Error(u"%1 is not well-formed"_s.arg(path));
    return root;
}

bool AirFileUtil::fileExists(const QString &path) { return Files::exists(Folder::Application, path); }

XmlNode AirFileUtil::readApplicationXml(const QString &path) { return readXml(Folder::Application, path); }

XmlNode AirFileUtil::readApplicationStorageXml(const QString &path) { return readXml(Folder::Storage, path); }

void AirFileUtil::writeApplicationStorageFile(const QString &path, const QString &text) {
    Files::write(Folder::Storage, path, text.toUtf8());
}

} // namespace mortise
