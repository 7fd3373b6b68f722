/*
 * Lays out a set of rewards: the first host and the first arena go to cards of their own where the
 * blueprint has them, and the rest fill a table of cells. SetRewards takes those two kinds out of
 * the list first, then ChangeGridSettings picks the size and columns for what is left, and only
 * then are the cells filled and placed. The animated class adds motion over the same cells.
 */
using System.Numerics;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Customization.Screens.Warlords;
using Tactorix.Ui.Framework.Layout;
using Tactorix.Ui.Framework.Lists;
using static Tactorix.Economy.Rewards.Cards.RewardItemVisualWdgt;

namespace Tactorix.Events.BattlePass.Strip.Layouts;

/// <summary>Rewards in a table, with a host and an arena on cards of their own. Few rewards are shown larger.</summary>
public class CustomRewardElement : SceneNode
{
    private const VisualOptions Options =
        VisualOptions.HideMonsterPromote | VisualOptions.GetMonsterFromCollection | VisualOptions.ShowInfo;

    // From the blueprint.
    private TableWithBigViews _mainTable = null!;
    private List<RewardItemVisualWdgt> _tableElements = [];
    private WarlordSkinLot? _warlordSkinLot;
    private PremiumFieldLot? _fieldLot;
    private Vector3 columns2Position;
    private Vector2 columns2WidgetSize;

    /// <summary>
    /// The table's position and cell size before any change, taken at the first call of
    /// ChangeGridSettings.
    /// </summary>
    private (Vector3 Position, Vector2 Size)? _usual;

    private protected IReadOnlyList<RewardItemVisualWdgt> Cells => _tableElements;

    /// <summary>What the table has no cell for is not shown, nor are further hosts and arenas where the layout has their cards.</summary>
    public void SetRewards(IReadOnlyList<IReward> rewards)
    {
        if (_warlordSkinLot != null)
        {
            var host = rewards.FirstOrDefault(reward => reward.RewardType == RewardType.avatar) as CustomizationReward;
            _warlordSkinLot.Owner.SetActive(host != null);
            if (host != null)
                _warlordSkinLot.Init(host, Locator.Require<ICustomizationModule>(), onClickAction: null);
            // Hosts leave the list so that none takes a table cell as well. In a layout without
            // this card they stay in the list and get ordinary cells.
            rewards = [.. rewards.Where(reward => reward.RewardType != RewardType.avatar)];
        }
        if (_fieldLot != null)
        {
            var arena = rewards.FirstOrDefault(reward => reward.RewardType == RewardType.arena);
            _fieldLot.Owner.SetActive(arena != null);
            if (arena != null)
                _fieldLot.Init(arena.GetID());
            rewards = [.. rewards.Where(reward => reward.RewardType != RewardType.arena)];
        }
        // Counts only what the two cards have left over, so a host and three other rewards are
        // laid out as three.
        ChangeGridSettings(rewards.Count, _tableElements.Count);
        _tableElements.Fill(rewards, (cell, reward) => cell.Init(reward, Options));
        _mainTable.Reposition();
    }

    public void ChangeGridSettings(int rewardCount, int maxElements)
    {
        // Only the first call measures; a later one could read the compact values that this method
        // set itself. Needs at least one cell in the table.
        _usual ??= (_mainTable.Transform.LocalPosition, _tableElements[0].GetWidgetSize());
        // With 8 cells, 3 rewards are compact and get 3 columns, while 5 rewards get the usual
        // size and 4 columns. No rewards count as usual, too.
        var isCompact = rewardCount > 0 && rewardCount <= maxElements / 2;
        _mainTable.columnsLimit = maxElements / 2 - (isCompact ? 1 : 0);
        var (position, size) = isCompact ? (columns2Position, columns2WidgetSize) : _usual.Value;
        _mainTable.Transform.LocalPosition = position;
        _tableElements.ForEach(cell => cell.SetWidgetSize(size));
    }

    public void PushRewards() => _tableElements.ForEach(cell => cell.PushToPool());
}

/// <summary>The same, with cells that come and go one after another.</summary>
public sealed class CustomRewardElementAnimated : CustomRewardElement
{
    private RewardCellsMotion _motion = new(); // from the blueprint

    public void AnimateShow() => Animate(_motion.Show(Cells));

    public void AnimateHide() => Animate(_motion.Hide(Cells));

    private void Animate(System.Collections.IEnumerator motion)
    {
        // The whole element may be switched off, and then no motion is started.
        if (Owner.ActiveSelf)
            RunRoutine(motion);
    }
}
