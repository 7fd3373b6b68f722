/*
 * Checks how the shop reads prices and receipts, and how it fits values to the shape of the
 * screen. The tests are independent and call the shop's code directly; PricedLot exists to reach
 * SetPrice through a constructor.
 */
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Economy.Shop.Payments;
using Tactorix.Net;

namespace Tactorix.Tests.Shop;

public sealed class ShopRulesTests
{
    /// <summary>
    /// A comma is taken as the decimal sign and 50% as one half. "-5" is a readable number but is
    /// refused like plain text.
    /// </summary>
    [Theory]
    [InlineData("4,99", 4.99f)]
    [InlineData("50%", 0.5f)]
    [InlineData("", null)]
    [InlineData("a lot", null)]
    [InlineData("-5", null)]
    public void An_unreadable_price_does_not_make_a_lot_free(string text, float? price)
    {
        if (price == null)
            Assert.Throws<FormatException>(() => new PricedLot(text));
        else
            Assert.Equal(price, new PricedLot(text).Price);
    }

    /// <summary>
    /// 1.5555556 lies midway between 4:3 and 16:9 and so gets 15, midway between 10 and 20. A
    /// screen wider than 16:9 keeps 20.
    /// </summary>
    [Theory]
    [InlineData(1.3833333f, 10)]
    [InlineData(1.5555556f, 15)]
    [InlineData(2f, 20)]
    public void A_value_is_interpolated_between_the_screen_shapes_that_have_one(float ratio, float value) =>
        Assert.Equal(value, BankVisualUtils.GetValueByScreenRatioAverage(ratio, new(10, _16x9: 20)), 3);

    /// <summary>
    /// The scale slides between entries while the offset takes a whole one: at 1.6 they are 1.8 and
    /// 2.
    /// </summary>
    [Theory]
    [InlineData(1.3833333f, 1, 1)]
    [InlineData(1.6f, 1.8f, 2)]
    [InlineData(2.1653333f, 4, 5)]
    [InlineData(2.5f, 4.667f, 5)]
    public void Scales_and_offsets_follow_their_screen_shape(float ratio, float scale, float offset)
    {
        Assert.Equal(scale, BankVisualUtils.GetScaleByScreenRatio(ratio, [1, 2, 3, 4, 5]), 0.001f);
        Assert.Equal(offset, BankVisualUtils.GetOffsetByScreenRatioDown(ratio, [1, 2, 3, 4, 5], dontChangeEndValue: true), 0.001f);
    }

    [Theory]
    [InlineData("")]
    [InlineData("[1]")]
    [InlineData("""{"Store":"GooglePlay","Payload":7}""")]
    [InlineData("""{"Store":"GooglePlay","Store":"x","Payload":"{"}""")]
    public void A_broken_receipt_names_no_lot(string text)
    {
        // Even unparsable text must not make the constructor throw; the failure is told by
        // SubscriptionFault.
        Assert.Null(new StoreReceipt(text).LotStringId);
        Assert.NotNull(new StoreReceipt(text).SubscriptionFault);
    }

    private sealed class PricedLot : BankLotData
    {
        public PricedLot(string price) => SetPrice(price, "real");

        public override char GetLotPrefix() => 'X';

        public override void Apply(ProfileUpdateData updateData) => throw new NotSupportedException();
    }
}
