#pragma once

namespace air {

// The language picker, which AirMultiLangModel::parseData() opens.
void bindMultiLang(Context &root);

} // namespace air
