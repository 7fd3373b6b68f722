using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Net;

namespace Tactorix.Journey.GemFund;

/// <summary>A gem fund as the bank sells it: always in the store, whatever the row's price resource says.</summary>
public sealed class GemFundBankLot : BankLotData
{
    public GemFundBankLot(GemFundStaticData fund)
    {
        Id = fund.Id;
        SKU = fund.InAppName;
        Rewards = [RewardFactory.CreateReward(RewardType.gemfund, "gemfund", 1)];
        Price = BankLotUtils.ParsePrice(fund.Price);
        Handler = PaymentHandler.External;
        PriceResource = UserResourcesUtil.GetResourceTypeByString(fund.PriceResource);
    }

    public override char GetLotPrefix() => 'G';

    public override void Apply(ProfileUpdateData updateData) => BankModule.instance.ApplyLot(this, "GemFundView", null, updateData);
}
