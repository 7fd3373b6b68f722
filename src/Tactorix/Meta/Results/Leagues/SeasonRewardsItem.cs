/*
 * Draws the leagues with their season rewards and marks the player's own. Prepare describes a
 * league ahead of time and keeps the result in a weak table, from which Init takes the name and
 * rewards when a row is given that league. Rows are lent to slots, so the adapter, not the row,
 * remembers the league's number and how to set the mark. The carousel and its clipper only bind
 * the generic types together.
 */
using System.Runtime.CompilerServices;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Framework.Pools;
using Tactorix.Ui.Framework.Portraits;
using static Tactorix.Economy.Rewards.Cards.RewardItemVisualWdgt;

namespace Tactorix.Meta.Results.Leagues;

public sealed class SeasonRewardsCarousel : Carousel<SeasonRewardsItem, SeasonRewardVisualAdapter, ILeague, SeasonRewardsClipper>;

public sealed class SeasonRewardsClipper : ClipperObjectsToPool<ILeague>;

/// <summary>The slot of one league. It marks whichever row it is lent.</summary>
public sealed class SeasonRewardVisualAdapter : CarouselVisualAdapter<SeasonRewardsItem, ILeague>
{
    public int leagueIndex { get; private set; }

    /// <param name="currentActive">Not used.</param>
    public void UpdateCurLeagueStatus(int thisLeagueIndex, int curPlayerLeague, bool currentActive = false)
    {
        leagueIndex = thisLeagueIndex;
        // Kept as an action because the slot may have no live row now. VisualElement is looked up
        // at each run, so the mark goes to the row held at that time.
        _afterInitAction = () => VisualElement.Live()?.UpdateCurLeagueStatus(curPlayerLeague);
        _afterInitAction();
    }

    /// <summary>
    /// Relies on the number stored by the longer overload; until that has run, leagueIndex is 0.
    /// </summary>
    public void UpdateCurLeagueStatus(int curPlayerLeague, bool currentActive = false) =>
        UpdateCurLeagueStatus(leagueIndex, curPlayerLeague, currentActive);
}

/// <summary>A league with its rewards of the season's end.</summary>
[DefaultBlueprint("Blueprints/Results/SeasonRow")]
public sealed class SeasonRewardsItem : CarouselVisualObject<ILeague>
{
    private const VisualOptions Options = VisualOptions.HideMonsterPromote | VisualOptions.UseRandomView | VisualOptions.ShowInfo;

    /// <summary>
    /// Held weakly by league, so a description doesn't keep its league in memory.
    /// </summary>
    private static readonly ConditionalWeakTable<ILeague, Content> Contents = [];

    // From the blueprint.
    private LabelWidget leagueLabel = null!;
    private ChessPieceVisualWDGT _chessPiece = null!;
    private WidgetGrid seasonRewardsGrid = null!;
    private List<RewardItemVisualWdgt> seasonRewardItems = [];
    private ChangeStateButton curLeagueButton = null!;
    private List<UIScrollViewContent> dragScrollViews = [];

    private ILeague? _data;

    /// <summary>Whether it is the player's league.</summary>
    public bool isCurrent { get; private set; }

    /// <summary>Describes the league afresh, so that the row that shows it while the list scrolls has nothing to build.</summary>
    public static void Prepare(ILeague league) => Contents.AddOrUpdate(league, Describe(league));

    public override void Init(ILeague data)
    {
        _data = data;
        // Builds the description only if Prepare hasn't already done so for this league.
        var (name, rewards) = Contents.GetValue(data, Describe);
        Localization.Localize(leagueLabel, name);
        _chessPiece.ShowSmallSprite(data, scaleToHeight: true);
        seasonRewardItems.GrowTo(rewards.Count, seasonRewardsGrid.Transform).Fill(rewards, (cell, reward) => cell.Init(reward, Options));
        // Comes after the cells are filled, so that the grid lays out the final set.
        seasonRewardsGrid.Reposition();
    }

    /// <param name="currentActive">Not used.</param>
    public void UpdateCurLeagueStatus(int curLeague, bool currentActive = false)
    {
        // Before Init there is no league; the comparison with null is then false and the row stays
        // unmarked.
        isCurrent = curLeague == _data?.GetId();
        curLeagueButton.SetChosen(isCurrent);
    }

    public override void SetScrollView(WidgetScrollView scroll)
    {
        foreach (var content in dragScrollViews)
            content.scrollView = scroll;
    }

    public void PushRewards() => seasonRewardItems.ForEach(cell => cell.PushToPool());

    /// <summary>
    /// Rewards of the same type are combined first, so a row may have fewer cells than the league
    /// has rewards.
    /// </summary>
    private static Content Describe(ILeague league) =>
        new(league.GetDescription(), RewardUtils.CombineSameTypeRewards(league.GetSeasonRewards()));

    private sealed record Content(string Name, List<IReward> Rewards);
}
