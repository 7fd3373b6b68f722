/*
 * Turns a text into the monsters of one side: Parse splits it at spaces, ParseMonster reads name,
 * grade and cell, and FindId looks the name up in the loaded monster tables. An empty text gives
 * an empty army. Entries that do not fit the pattern, unknown monsters and shared cells end in a
 * FormatException.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Headless;

namespace Tactorix.Tools.Fights;

/// <summary>Reads armies from the command line: "radlin:2@3,1 skillet_oona@2,0".</summary>
internal static partial class Army
{
    public static List<FightMonsterData> Parse(string text, ArmySide side)
    {
        var army = text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(entry => ParseMonster(entry, side)).ToList();
        return army.GroupBy(monster => monster.pos).FirstOrDefault(cell => cell.Count() > 1) is { } crowded
            ? throw new FormatException($"Two monsters stand on {crowded.First().position}")
            : army;
    }

    private static FightMonsterData ParseMonster(string entry, ArmySide side)
    {
        var match = Entry().Match(entry);
        if (!match.Success)
            throw new FormatException($"Not a monster on a cell: {entry}");
        var cell = new BattlePosition(Number("x"), Number("y"));
        // Both sides write their cells from 0 to 3 in the same way, and those of the right side
        // are mirrored to its half here.
        if (side == ArmySide.Right)
            cell = BattlePosition.GetMirrorPosition(cell, 4);
        var grade = match.Groups["grade"].Success ? Number("grade") : 1;
        return new() { id = FindId(match.Groups["name"].Value, grade), grade = grade, pos = new(cell.x, cell.y) };

        int Number(string group) => int.Parse(match.Groups[group].Value, CultureInfo.InvariantCulture);
    }

    private static int FindId(string name, int grade)
    {
        // Name and grade must match in the same record, so a known monster with a grade it lacks
        // fails like an unknown one.
        var found = MonsterDataHelper.MonstersList.FirstOrDefault(monster =>
            monster.starGrade == grade && (monster.image == name || monster.monsterId.ToString(CultureInfo.InvariantCulture) == name));
        return found?.monsterId ?? throw new FormatException($"There is no monster {name} of grade {grade}");
    }

    /// <summary>
    /// The name may be all digits, which lets FindId accept an id. The grade is a single digit.
    /// </summary>
    [GeneratedRegex(@"^(?<name>\w+)(:(?<grade>\d))?@(?<x>[0-3]),(?<y>[0-3])$")]
    private static partial Regex Entry();
}
