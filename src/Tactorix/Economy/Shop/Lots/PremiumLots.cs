using Tactorix.Net;
using Tactorix.Serialization.Tables;

namespace Tactorix.Economy.Shop.Lots;

/// <summary>The premium track of a battle pass.</summary>
public sealed class BattlePassBankLot(BankItemConfigData table, int i) : BankItemLot(table, i)
{
    public override char GetLotPrefix() => 'P';
}

/// <summary>The premium track of a campaign trophy.</summary>
public sealed class TrophyBankLot(BankItemConfigData table, int i) : BankItemLot(table, i)
{
    public override char GetLotPrefix() => 'T';

    public override void Apply(ProfileUpdateData updateData) => BankModule.instance.ApplyLot(this, "TrophyView", null, updateData);
}
