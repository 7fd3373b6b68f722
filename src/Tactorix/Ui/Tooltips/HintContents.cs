using System.Globalization;
using System.Runtime.CompilerServices;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Match;

namespace Tactorix.Ui.Tooltips;

/// <summary>What the views of both toolkits have in common.</summary>
internal static class HintContents
{
    private static readonly ConditionalWeakTable<SceneNode, SceneNode> Patterns = [];

    public static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Shows and fills the first <paramref name="count"/> rows and hides the rest. Missing rows are copies of the first
    /// as its blueprint made it.
    /// </summary>
    public static void Fill<TRow>(this List<TRow> rows, int count, Action<TRow, int> init)
        where TRow : SceneNode
    {
        var pattern = Pattern(rows[0]);
        while (rows.Count < count)
            rows.Add(Blueprint.Clone(pattern, rows[0].Transform.Parent));
        for (var i = 0; i < rows.Count; i++)
        {
            rows[i].Owner.SetActive(i < count);
            if (i < count)
                init(rows[i], i);
        }
    }

    /// <summary>Replaces "%val%", and "%max%" where it occurs.</summary>
    public static string WithAmounts(string description, string current, Func<string> max)
    {
        var text = description.Replace("%val%", current);
        return text.Contains("%max%", StringComparison.Ordinal) ? text.Replace("%max%", max()) : text;
    }

    public static List<IHandMonster> StrongestFirst(IEnumerable<IHandMonster> army) =>
        [.. army.OrderByDescending(monster => monster.GetGrade()).ThenByDescending(monster => monster.MonsterData.rarity)];

    /// <summary>The synergies that work for an army. As on the board, copies count once.</summary>
    public static List<SynergyExportData> ActiveSynergies(IEnumerable<IHandMonster> army)
    {
        var controller = new ActiveSynergiesProvider.LocalSynergyController(
            new([.. army.DistinctBy(monster => monster.monsterId)], ArmySide.Left), useWarlordSynergy: false);
        controller.GetSynergyForArmy(ArmySide.Left, null);
        return [.. controller.GetData(ArmySide.Left).Where(synergy => synergy.active)];
    }

    /// <summary>An inactive copy from before the first row was filled: a filled row holds cards and effects that are not its own.</summary>
    private static TRow Pattern<TRow>(TRow first)
        where TRow : SceneNode => (TRow)Patterns.GetValue(first, _ =>
    {
        var pattern = Blueprint.Clone(first, first.Transform.Parent);
        pattern.Owner.SetActive(false);
        return pattern;
    });
}
