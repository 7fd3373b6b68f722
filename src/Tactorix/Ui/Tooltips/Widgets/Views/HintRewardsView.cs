/*
 * Shows a list of rewards as a row of cells with a localized title, and takes its width from the
 * wider of the two. The cells are filled before the size is calculated, since the width depends on
 * how many of them are active.
 */
using System.Numerics;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards.Cards;
using static Tactorix.Economy.Rewards.Cards.RewardItemVisualWdgt.VisualOptions;

namespace Tactorix.Ui.Tooltips.Widgets.Views;

/// <summary>Shows the contents of a chest or lot in one row. The title is in the top margin.</summary>
public sealed class HintRewardsView : HintView<HintRewardsModel>
{
    private const float Height = 84, TitleRoom = 1.5f;

    // From the blueprint.
    private readonly List<RewardItemVisualWdgt> _bonusRewards = [];
    private LabelWidget _bonusRewardsTitle = null!;
    private WidgetGrid _bonusRewardsGrid = null!;
    private float _rewardWidth = 70;

    protected override void InitContents(HintRewardsModel model)
    {
        Localization.Localize(_bonusRewardsTitle, model.title);
        _bonusRewards.Fill(model.BonusRewards.Count, (cell, i) => cell.Init(model.BonusRewards[i], HideMonsterPromote | UseRandomView));
        _bonusRewardsGrid.Reposition();
    }

    /// <summary>
    /// Three active cells of 70 need 210, but a title 160 wide asks for 240 and wins. No rewards
    /// leave the title's width alone.
    /// </summary>
    protected override Vector2 CalculateAbsoluteSize() =>
        new(MathF.Max(_rewardWidth * _bonusRewards.Count(cell => cell.Owner.ActiveSelf), _bonusRewardsTitle.Width * TitleRoom), Height);
}
