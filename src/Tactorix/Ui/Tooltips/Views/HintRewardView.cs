/*
 * Titles the chest tooltip and fills one cell per reward, in the model's order, with the monster
 * promote hidden.
 */
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;

namespace Tactorix.Ui.Tooltips.Views;

/// <summary>What a chest holds.</summary>
public sealed class HintRewardView : HintView<HintRewardModel>
{
    private const int MaxColumns = 5;

    // From the blueprint.
    private readonly List<RewardVisualContainer> _cells = [];
    private GridLayout _grid = null!;
    private CanvasText _title = null!;

    public override void InitContents(HintRewardModel model)
    {
        Localization.Localize(_title, model.Title);
        // As many columns as rewards, within 1 to 5: an empty chest still gives 1, three rewards
        // give 3 and twelve give 5.
        _grid.Columns = Math.Clamp(model.Rewards.Count, 1, MaxColumns);
        _cells.Fill(model.Rewards.Count, (cell, i) => cell.Init(model.Rewards[i], RewardUtils.VisualOptions.HideMonsterPromote));
    }
}
