// What the game charges and pays, whatever a server sends.
#include "core/world.h"
#include "plugins/core/ProjectManager.h"
#include "plugins/online/Pricing.h"
#include "plugins/online/PricingPlugin.h"
#include "plugins/online/PricingTool.h"

#include <gtest/gtest.h>

namespace {

enum class Currency { Gems, Coins };

TEST(Prices, TheGameBringsAWholeTableForEitherServer) {
    static constexpr struct {
        const char* name;
        int gems, coins;
    } rows[] = {{"CHEST_OF_COINS", 70, 30000}, {"PILE_OF_COINS", 32, 12000}, {"STACK_OF_COINS", 15, 5000},
                {"AD_OF_COINS", 0, 200},       {"AD_OF_GEMS", 2, 0},         {"RESULT_AD_REWARD", 0, 200},
                {"FB_REWARD", 2, 500}};
    for (const char* newerServer : {"", "https://prices.example/"}) {
        World world;
        ProjectManager::GetInstance().pricingToolUrl_v2 = newerServer;
        EXPECT_EQ(PricingPlugin::ShouldUseOldPlugin(), !*newerServer);
        EXPECT_TRUE(PricingPlugin::IsInitialized());
        for (const auto& row : rows) {
            const auto item = PricingPlugin::GetItem(row.name);
            ASSERT_TRUE(item) << row.name;
            EXPECT_EQ(item->itemName, row.name);
            EXPECT_EQ(item->GetPrice_Int(Currency::Gems), row.gems) << row.name;
            EXPECT_EQ(item->GetPrice_Int(Currency::Coins), row.coins) << row.name;
            const auto older = QxPlugins::Pricing::Deprecated::ItemCollection().GetItem(row.name);
            EXPECT_EQ(older->Price1(), row.gems) << row.name;
            EXPECT_EQ(older->Price2(), row.coins) << row.name;
        }
        EXPECT_TRUE(PricingPlugin::GetItem("AD_OF_GEMS")->IsOnSale());
        EXPECT_EQ(PricingPlugin::GetItem("FB_REWARD")->Extra_1(), "1");
        EXPECT_FALSE(PricingPlugin::GetItem("MOON"));
        EXPECT_FALSE(QxPlugins::Pricing::Deprecated::ItemCollection().GetItem("MOON"));
    }
}

TEST(Prices, AServerSendsAllOrOnlyWhatHasChanged) {
    static constexpr struct {
        const char *reply, *chest, *pile;   // none: no such item
    } rows[] = {
        {R"({"serverItemVersion": 2, "items": {"CHEST": {"0": {"quantity": 5}}}})", "5", "none"},
        {R"({"shouldMergeWithLocalData": true, "items": {"CHEST": {"0": {"quantity": 5}}}})", "5", "2"},
        {R"({"shouldMergeWithLocalData": true, "items": {"CHEST": {"7": {"quantity": 5}}}})", "none", "2"},
        {R"({"shouldMergeWithLocalData": true, "userCohortIds": [7]})", "7", "2"},
        {R"({"error": true, "items": {"CHEST": {"0": {"quantity": 5}}}})", "no table", "no table"},
        {R"({"items": {}})", "no table", "no table"},
        {"no JSON", "no table", "no table"},
    };
    for (const auto& row : rows) {
        World world;
        const auto current = PricingItemCollection::ParseFromJsonString(
            R"({"items": {"CHEST": {"0": {"quantity": 1}, "7": {"quantity": 7}}, "PILE": {"0": {"quantity": 2}}}})");
        const PriceTable table = Pricing::Merged(*current, row.reply);
        const auto quantity = [&](const char* name) {
            if (!table) return std::string("no table");
            const PricingItem* item = table->GetItem(name);
            return item ? std::to_string(item->quantity) : "none";
        };
        EXPECT_EQ(quantity("CHEST"), row.chest) << row.reply;
        EXPECT_EQ(quantity("PILE"), row.pile) << row.reply;
    }
}

TEST(Prices, NamesOfCurrenciesAndExtrasAreSpelledInThreeWays) {
    static constexpr struct {
        const char* record;
        int price;
    } rows[] = {{R"({"currencies": "{\"GEMS\": 5.9}"})", 5},   {R"({"currencies": "{\"gems\": -2.5}"})", -2},
                {R"({"currencies": "{\"Gems\": \"7\"}"})", 7}, {R"({"currencies": "{\"Coins\": 7}"})", 0},
                {R"({"currencies": "no record"})", 0},         {R"({})", 0}};
    for (const auto& row : rows) {
        World world;
        PricingItem item;
        fromJson(row.record, item);
        EXPECT_EQ(item.GetPrice_Int(Currency::Gems), row.price) << row.record;
    }
    World world;
    PricingItem item;
    fromJson(R"({"extras": "{\"extra_3\": \"x\", \"Extra_1\": null}"})", item);
    EXPECT_EQ(item.GetExtra("Extra_3"), "x");
    EXPECT_EQ(item.Extra_1(), "");
}

TEST(Prices, EachGroupOfPlayersFindsItsOwnVariant) {
    World world;
    const auto table = PricingItemCollection::ParseFromJsonString(R"({"userCohortIds": [7, 0, 3], "items": {
        "A": {"3": {"quantity": 3}, "0": {"quantity": 1}}, "B": {"0": {"quantity": 1}}, "C": {"9": {"quantity": 9}}}})");
    ASSERT_TRUE(table);
    EXPECT_EQ(table->GetItem("A")->quantity, 3);
    EXPECT_EQ(table->GetItem("B")->quantity, 1);
    EXPECT_FALSE(table->GetItem("C"));
}

TEST(OlderPrices, AListIsReadInAnyWrapping) {
    using namespace QxPlugins::Pricing::Deprecated;
    static constexpr struct {
        const char* text;
        int items;   // -1: no list
    } rows[] = {{R"({"Items": [{"ItemName": "A", "Order": 1}, {"ItemName": "A", "Order": 2}, {"ItemName": "B"}]})", 2},
                {R"("{\"Items\": [{\"ItemName\": \"A\", \"Order\": 1}]}")", 1},
                {R"({\"Items\": [{\"ItemName\": \"A\", \"Order\": 1}]})", 1},
                {R"({"Items": [{"ItemName": "A", "Order": 1, "Extra_1": "say \"hi\"", "new": 1}]})", 1},
                {R"({"Items": []})", 0},
                {R"({"Items": 3})", -1},
                {R"({"Items": [{"Order": 1}]})", -1},
                {R"({"error": "busy"})", -1},
                {R"("")", -1},
                {"[]", -1},
                {"", -1}};
    for (const auto& row : rows) {
        World world;
        const auto items = PricingTool::ParseServerResponse(row.text);
        ASSERT_EQ(items ? int(items->size()) : -1, row.items) << row.text;
        if (items && !items->empty()) {
            EXPECT_EQ(items->at("A").Order, 1) << row.text;
        }
    }
}

TEST(OlderPrices, AListOfEndlessNumbersIsNone) {
    World world;
    std::string text = R"({"Items": [1e14)";
    for (int i = 0; i < 300'000; ++i) text += ",1e14";
    EXPECT_FALSE(QxPlugins::Pricing::Deprecated::PricingTool::ParseServerResponse(text + "]}"));
}

TEST(OlderPrices, TheFirstSlotOfACurrencyCounts) {
    World world;
    QxPlugins::Pricing::Deprecated::Item item;
    fromJson(R"({"Currency": {"Currency3": "Coins", "Currency5": "Coins"}, "Price": {"Price3": 40, "Price5": 7}})",
             item);
    EXPECT_EQ(item.toPricingItem().GetPrice("Coins"), 40);
}

TEST(OlderPrices, WithoutCurrenciesAreTokensAndCoins) {
    World world;
    QxPlugins::Pricing::Deprecated::Item item;
    fromJson(R"({"Price": {"Price1": 2, "Price2": 500}})", item);
    EXPECT_EQ(item.toPricingItem().GetPrice_Int(Currency::Gems), 2);
    EXPECT_EQ(item.toPricingItem().GetPrice_Int(Currency::Coins), 500);
}

}   // namespace
