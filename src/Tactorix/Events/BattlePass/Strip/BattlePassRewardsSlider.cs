/*
 * Lays out the pass's levels as a carousel, with one data entry for each level and elements that
 * exist only for the slots in use. Init turns the pass into these entries.
 */
using Tactorix.Ui.Framework.Lists;

namespace Tactorix.Events.BattlePass.Strip;

/// <summary>The levels side by side.</summary>
public sealed class BattlePassRewardsSlider
    : Carousel<BattlePassLevelElement, BattlePassRewardCarouselAdapter, BattlePassLevelElement.InputData, BattlePassClipperObjectsToPool>
{
    public WidgetScrollView ScrollView => scroll;

    /// <summary>Those in sight.</summary>
    public IEnumerable<BattlePassLevelElement> Shown => visualAdapters.Select(slot => slot.VisualElement).OfType<BattlePassLevelElement>();

    /// <summary>
    /// Levels count from 1: a highest level of 3 gives entries 1, 2 and 3, so level n is at index n
    /// - 1.
    /// </summary>
    public void Init(IBattlePass battlePass) =>
        Init([.. Enumerable.Range(1, battlePass.MaxLevel).Select(level => new BattlePassLevelElement.InputData(battlePass, level))]);
}

/// <summary>The slot of one level.</summary>
public sealed class BattlePassRewardCarouselAdapter : CarouselVisualAdapter<BattlePassLevelElement, BattlePassLevelElement.InputData>
{
    public int Level => Data.Level;
}

public sealed class BattlePassClipperObjectsToPool : ClipperObjectsToPool<BattlePassLevelElement.InputData>;
