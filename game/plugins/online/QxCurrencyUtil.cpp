#include "plugins/online/QxCurrencyUtil.h"

#include "plugins/core/ProjectManager.h"
#include "plugins/core/QxJsonHelper.h"
#include "plugins/core/QxPlayerPref.h"
#include "plugins/core/QxPluginHost.h"
#include "plugins/online/Answer.h"

namespace QxPlugins::Utilities {

static constexpr const char* timeKey = "QX_CURRENCY_LAST_UPDATED_TIME";

static std::string path() { return QxPluginHost::GetQxPluginsDataFolderPath() + "/currency_data.txt"; }

void QxCurrencyUtil::Initialize(std::function<void()> onInitializationComplete) {
    if (IsDateChanged() || !IsCurrencyDataExist())
        QxPluginHost::hostComponent->startTask(GetCurrencyDataFromServer(std::move(onInitializationComplete)));
    else if (onInitializationComplete)
        onInitializationComplete();
}

bool QxCurrencyUtil::IsDateChanged() {
    const DateTime last = Util::GetDateFromMillis(QxPlayerPref::GetString(timeKey, ""));
    return std::chrono::abs(Util::Now() - last) >= std::chrono::days(1);
}

bool QxCurrencyUtil::IsCurrencyDataExist() {
    if (!isInitialized()) currencyDataDict = Util::ReadObjectFromStorage(path());
    return isInitialized();
}

Task QxCurrencyUtil::GetCurrencyDataFromServer(std::function<void()> callback) {
    IsCurrencyDataExist();
    Answer answer("Currencies", get(ProjectManager::GetInstance().currencyUrl), {.base64 = true, .zlib = true},
                  [table = currencyDataDict](const std::string& text) {
                      Value merged = table.isNone() ? Value(Value::Record()) : table;
                      const auto list = QxJsonHelper::Deserialize<Value::List>(text, "currencies");
                      if (!list) return Value();
                      for (const Value& currency : *list)
                          if (const std::string code = Util::GetStringFromJson(currency, "currencyCode", "");
                              !code.empty())
                              merged.set(code, currency);
                      Util::WriteObjectToStorage(merged, path());
                      return merged;
                  });
    if (const Value table = co_await answer; !table.isNone()) {
        currencyDataDict = table;
        QxPlayerPref::SetString(timeKey, std::to_string(Util::GetMilliSeconds(Util::Now())));
    }
    if (callback) callback();
}

double QxCurrencyUtil::GetPriceInUSD(double priceInLocalCurrency, const std::string& currencyCode) {
    IsCurrencyDataExist();
    const Value* currency = currencyDataDict.find(currencyCode);
    const Value* amount = currency ? currency->find("amount") : nullptr;
    const double oneDollar = amount ? amount->toDouble().value_or(0) : 0;
    return oneDollar > 0 ? priceInLocalCurrency / oneDollar : 0;
}

double QxCurrencyUtil::GetPriceInUSD(const std::string& priceInLocalCurrency, const std::string& currencyCode) {
    return GetPriceInUSD(double(Util::ConvertStringToLong(priceInLocalCurrency, 0)), currencyCode);
}

}   // namespace QxPlugins::Utilities
