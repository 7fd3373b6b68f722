/*
 * Spreads rewards over several row grids so that the rows come out nearly equal. Init asks
 * GetMaxRewardCounts for the row sizes, puts the cells into their rows in order, hides what is
 * left over and then lays out each row before the main grid. The animated class runs a motion over
 * the same cells.
 */
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Ui.Framework.Lists;

namespace Tactorix.Events.BattlePass.Strip.Layouts;

/// <summary>Rewards in rows of about the same length.</summary>
public class MultipleGridRewardElement : SceneNode
{
    // From the blueprint.
    private WidgetGrid mainGrid = null!;
    private List<WidgetGrid> gridElements = [];
    private List<RewardItemVisualWdgt> rewardElements = [];
    private RewardItemVisualWdgt.VisualOptions initOptions;
    /// <summary>
    /// Has to be at least 1, as GetMaxRewardCounts divides by it.
    /// </summary>
    private int gridMaxPerLine = 1;

    /// <summary>How many rows the rewards take.</summary>
    public int RowCount { get; private set; }

    private protected IReadOnlyList<RewardItemVisualWdgt> Cells => rewardElements;

    /// <summary>What the rows have no room for is not shown.</summary>
    public void Init(IReadOnlyList<IReward> rewards)
    {
        // Rows beyond those in the blueprint are cut off, and their rewards with them.
        var rows = GetMaxRewardCounts(rewards.Count).Take(gridElements.Count).ToList();
        RowCount = rows.Count;
        // Runs on across the rows, so it is both the index of the next reward and, at the end, the
        // number of cells in use.
        var next = 0;
        foreach (var (row, size) in rows.Index())
        {
            for (var i = 0; i < size; i++, next++)
                ShowReward(next, rewards[next], gridElements[row].Transform);
        }
        rewardElements.ShowFirst(next);
        gridElements.ShowFirst(RowCount);
        foreach (var row in gridElements)
        {
            row.MaxPerLine = gridMaxPerLine;
            row.Reposition();
        }
        mainGrid.Reposition();
    }

    /// <summary>How many rewards each row takes.</summary>
    public List<int> GetMaxRewardCounts(int totalCount)
    {
        if (totalCount <= 0)
            return [];
        // Both divisions round up. With 4 per line, 5 rewards need 2 rows of at most 3 and give 3
        // and 2, not 4 and 1; 10 rewards need 3 rows of at most 4 and give 4, 4 and 2.
        var rows = (totalCount + gridMaxPerLine - 1) / gridMaxPerLine;
        var size = (totalCount + rows - 1) / rows;
        return [.. Enumerable.Range(0, totalCount).Chunk(size).Select(row => row.Length)];
    }

    public void PushRewards() => rewardElements.ForEach(cell => cell.PushToPool());

    private void ShowReward(int i, IReward reward, Transform row)
    {
        // Indexes come in order without gaps, so one new cell at a time is enough. The first cell
        // is the pattern and has to exist.
        if (i == rewardElements.Count)
            rewardElements.Add(Blueprint.Clone(rewardElements[0], row));
        // A cell from an earlier Init may still sit in another row.
        rewardElements[i].Transform.SetParent(row, keepWorld: false);
        rewardElements[i].Owner.SetActive(true);
        rewardElements[i].Init(reward, initOptions);
    }
}

/// <inheritdoc cref="CustomRewardElementAnimated"/>
public sealed class MultipleGridRewardElementAnimated : MultipleGridRewardElement
{
    private RewardCellsMotion _motion = new(); // from the blueprint

    public void AnimateShow() => RunRoutine(_motion.Show(Cells));

    public void AnimateHide() => RunRoutine(_motion.Hide(Cells));
}
