using System.Collections;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Ui.Framework.Lists;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Economy.Rewards.Windows;

// The cards lie in one or two rows, or in a scrolling list when there are more.
public sealed partial class BankRewardWindow : IRecyclingSource
{
    private const VisualOptions CardOptions = VisualOptions.GetMonsterFromCollection | VisualOptions.ShowInfo;

    /// <summary>The cells of the layout that is in use, in the order in which they come and go.</summary>
    private readonly List<RewardVisualContainer> _activeCells = [];

    // From the blueprint.
    private SceneItem _grids = null!;
    private SceneItem _firstGrid = null!;
    private SceneItem _secondGrid = null!;
    private readonly List<RewardVisualContainer> _firstGridElements = [];
    private readonly List<RewardVisualContainer> _secondGridElements = [];
    private RecyclingList _recyclingList = null!;
    private RectTransform _referenceSizeOfElements = null!;
    private RectTransform _referenceSizeOfAmountTmp = null!;
    private float firstAnimDelay; // the chest bursts open meanwhile
    private float animsDelay = 0.075f;

    private Routine? _reveal;

    /// <summary>The first shown card of a magic item, or of this one; null when there is none.</summary>
    public static RewardVisualContainer? GetMagicItemRewardVisual(string? fullId = null) => !IsInstantiated() ? null
        : instance._activeCells.Find(cell => cell.CurrentReward is MagicEquipReward item && (fullId == null || item.idStr == fullId));

    int IRecyclingSource.GetItemCount() => _rewards.Count;

    void IRecyclingSource.SetCell(SceneNode cell, int index, bool isInit)
    {
        if (cell is not RewardVisualContainer card)
            return;
        card.Init(_rewards[index], CardOptions);
        card.SetupElementAndFontSize(_referenceSizeOfElements, _referenceSizeOfAmountTmp);
        if (isInit)
            _activeCells.Add(card);
    }

    private IPromise PlaceCards()
    {
        PushCards();
        var placed = new Deferred();
        var fitsGrids = _rewards.Count <= _firstGridElements.Count + _secondGridElements.Count;
        _grids.SetActive(fitsGrids);
        _recyclingList.Owner.SetActive(!fitsGrids);
        if (!fitsGrids)
        {
            _recyclingList.Source = this;
            _recyclingList.Rebuild(filled: () => placed.Resolve());
            return placed;
        }
        var inSecond = _rewards.Count < _firstGridElements.Count ? 0 : _rewards.Count / 2;
        _firstGrid.SetActive(true);
        _secondGrid.SetActive(inSecond > 0);
        FillGrid(_firstGridElements, [.. _rewards.SkipLast(inSecond)]);
        FillGrid(_secondGridElements, [.. _rewards.TakeLast(inSecond).Reverse()]);
        return placed.Resolve();
    }

    private void FillGrid(List<RewardVisualContainer> cells, List<IReward> rewards) => cells.Fill(rewards, (cell, reward) =>
    {
        cell.Init(reward, CardOptions);
        _activeCells.Add(cell);
    });

    private void PushCards()
    {
        _reveal?.Stop();
        foreach (var cell in _activeCells)
            cell.PushToPool();
        _activeCells.Clear();
    }

    private void Animate()
    {
        _reveal?.Stop();
        foreach (var cell in _activeCells)
            cell.PrepareForAnim();
        _reveal = Initializer.instance.RunRoutine(Reveal()); // not on the window: another one may switch it off for a while
    }

    private IEnumerator Reveal()
    {
        yield return Wait.Until(() => this == null || Owner.ActiveInHierarchy);
        if (this != null)
        {
            // Once more, since the gifts of lessons are granted right after the window has been opened.
            ShowAmountBefore(_resourceContainerGold, ResourceType.gold);
            ShowAmountBefore(_resourceContainerGem, ResourceType.gems);
        }
        yield return Wait.Seconds(firstAnimDelay);
        for (var i = 0; this != null && i < _activeCells.Count; i++)
        {
            _activeCells[i].AnimateShow();
            AudioLibrary.GameUiSounds.MultichestCardAppear();
            yield return Wait.Seconds(animsDelay);
        }
    }
}
