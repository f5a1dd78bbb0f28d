/*
 * Compares the text made from a price, a currency and a country with the tag expected in a table.
 */
#include "services/store/PriceTag.h"

#include <gtest/gtest.h>

TEST(PriceTag, is_written_as_in_the_country_of_the_player)
{
    // 1.99 EUR stands here for DE and for IE: the country alone moves the sign and changes the
    // comma.
    constexpr struct {
        double price;
        const char *currency, *country, *tag;
    } Cases[]{{1.99, "USD", "US", "$1.99"},          {1.99, "EUR", "DE", "1,99\u00A0€"},
              {9.9, "BRL", "BR", "R$\u00A09,90"},    {250, "JPY", "JP", "¥250"},
              {1.99, "EUR", "IE", "€1.99"},          {29000, "IDR", "ID", "Rp\u00A029.000"},
              {1290, "KZT", "KZ", "KZT\u00A01.290"}, {1.99, "USD", "", "$1.99"}};
    for (const auto& each : Cases)
        EXPECT_EQ(PriceTag(each.price, each.currency, each.country), each.tag);
}
