/*
 * Turns a short list of courses into two steps for each level, a free one and a golden one, and
 * puts the written records after them. Derive picks the course, starting over when the list ends,
 * and Serve makes one row from a copy of it.
 */
using System.Globalization;

namespace Tactorix.Content.Tables.Derivations;

/// <summary>Serves the courses of "_menu_steps.yaml" in turn, on both tracks of the season menus.</summary>
internal sealed class MenuSteps : IDerivation
{
    private const string Source = "_menu_steps.yaml";

    public IEnumerable<string> Tables => ["BattlePassSteps"];

    public IEnumerable<Record> Derive(string table, IReadOnlyList<Record> written, TableSources sources)
    {
        var menu = sources.Input("menu_steps");
        var courses = sources.List(menu.Find("courses")).ToList();
        for (var level = 1; level <= (int)menu.NeedNumber("levels"); level++)
        {
            // With 3 courses, level 4 gets the first one again. The list needs at least one entry,
            // as the remainder by zero throws.
            var course = courses[(level - 1) % courses.Count];
            yield return Serve(course, level, isGolden: false, menu);
            yield return Serve(course, level, isGolden: true, menu);
        }
        foreach (var record in written)
            yield return record;
    }

    private static Record Serve(Record course, int level, bool isGolden, Record menu)
    {
        // The same course is served on both tracks and again at later levels, so changes must stay
        // on a copy.
        var step = course.Copy();
        if (isGolden)
            step.Set("reward_qty", course.Find("golden_qty")!);
        step.Remove("golden_qty");
        step.Set("use_in_bp", menu.Find("seasons")!);
        // Both tracks share one sequence of ids: level 1 has 1 (free) and 2 (golden), level 2 has
        // 3 and 4.
        step.Derive("id", Text((level * 2) - (isGolden ? 0 : 1)), Source);
        step.Derive("step_num", Text(level), Source);
        step.Derive("battlepoints", Text((level - 1) * (int)menu.NeedNumber("stamps")), Source);
        if (menu.Numbers("eye_catching").Contains(level))
            step.Derive("eye_catching", "1", Source);
        step.Derive("access_type", isGolden ? "Premium" : "Free", Source);
        return step;

        static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
    }
}
