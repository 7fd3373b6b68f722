/*
 * Adds to a table lot the windows that may offer it, and a quest report once it has been applied.
 */
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Quests;
using Tactorix.Net;
using Tactorix.Serialization.Tables;

namespace Tactorix.Economy.Shop.Lots;

/// <summary>A pack of one resource.</summary>
public sealed class BankResourceLot(BankItemConfigData table, int i) : BankItemLot(table, i)
{
    /// <summary>Where a lot is offered.</summary>
    public enum LotWindowType
    {
        BankOnly = 0,
        InstantBuyOnly = 1,
        Both = 2,
        None = 3,
    }

    /// <summary>Whether it is shown in its page's banner instead of the list.</summary>
    public bool showOnTop { get; } = table.show_on_top[i].Trim() == "1";

    /// <summary>
    /// Initializers run before the base constructor, so this reads the table directly and can't
    /// rely on inherited values such as Id.
    /// </summary>
    public LotWindowType WindowType { get; } = BankLotUtils.ConvertWindowTypeStringToEnum(table.window_type[i]);

    /// <summary>
    /// Resource follows the first reward alone; for a row without rewards both properties throw
    /// when read.
    /// </summary>
    public IReward Reward => Rewards[0];

    public ResourceType Resource => Reward.ResourceType;

    public bool IsBankLot => WindowType is LotWindowType.BankOnly or LotWindowType.Both;

    public bool IsInstantBuyLot => WindowType is LotWindowType.InstantBuyOnly or LotWindowType.Both;

    public override char GetLotPrefix() => 'X';

    public override void Apply(ProfileUpdateData updateData)
    {
        // The lot is applied before the quests hear of it; with no IQuestSignals registered it is
        // still applied, just not reported.
        base.Apply(updateData);
        Locator.GetService<IQuestSignals>()?.Report(QuestType.BuyInShop, updateData, 1, this);
    }
}
