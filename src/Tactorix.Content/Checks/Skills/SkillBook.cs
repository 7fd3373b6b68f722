/*
 * Turns the rows of the Skills table into the game's static data and collects, by skill name, the
 * places that assign each skill. The constructor does all the work, in an order that matters:
 * first the skills, then the table columns that name them, and last the actions that hand out
 * skills, because those are looked up among the skills already read. After that Skills, UsesOf and
 * HandsOutItself only read what was gathered.
 */
using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Skills.Actions;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;

namespace Tactorix.Content.Checks.Skills;

/// <summary>All skills as the game reads them, and who uses them how. What can't be read is reported and left out.</summary>
internal sealed class SkillBook
{
    // Where skills are named, and beside it the column of their values.
    private static readonly (string Table, string Names, string Values, bool OfUnit)[] _places =
    [
        ("Monsters", "skill_ids", "skill_values", true),
        .. Enumerable.Range(1, 4).Select(star => ("MagicEquip", $"skill_ids_star_{star}", $"skill_values_star_{star}", true)),
        ("Synergy", "skill_id", "skill_value", false),
        ("WarlordSynergy", "skill_id", "skill_value", false),
    ];

    private readonly Dictionary<string, (Row Row, SkillStaticData Skill)> _skills = [];
    private readonly Dictionary<string, List<SkillUse>> _uses = [];
    /// <summary>
    /// From a giving skill to the names it hands out. A lookup answers an unknown name with an
    /// empty sequence, which HandsOutItself relies on for skills that give nothing.
    /// </summary>
    private readonly ILookup<string, string> _handedOut;

    public SkillBook(ContentSet content, Report report)
    {
        // The first row with a key wins. A later one is still parsed before TryAdd turns it down,
        // so its faults are reported too.
        foreach (var row in content.Table("Skills").Rows)
            report.Try(row.Cell("trigger"), () => _skills.TryAdd(row.Key, (row, new SkillStaticData(ToSkillRow(row)))));
        foreach (var (table, names, values, ofUnit) in _places)
            foreach (var row in content.Table(table).Rows)
                ReadUses(row.Cell(names), row.Cell(values), ofUnit, report);
        // ToLookup runs through everything at once, so the uses are complete when the constructor
        // ends. ReadHandedOut may add to _uses meanwhile, but not to _skills, which is being
        // enumerated.
        _handedOut = _skills.Values.SelectMany(entry => ReadHandedOut(entry.Row.Cell("action"), entry.Skill, report)).ToLookup(pair => pair.Giver, pair => pair.Given);
    }

    public IEnumerable<(Row Row, SkillStaticData Skill)> Skills => _skills.Values;

    public IReadOnlyList<SkillUse> UsesOf(SkillStaticData skill) => _uses.GetValueOrDefault(skill.NameId) ?? [];

    /// <summary>Whether a skill gives a unit itself, maybe by way of others.</summary>
    public bool HandsOutItself(SkillStaticData skill)
    {
        // The skill's own name is left out at the start, so it is found only if a chain leads back
        // to it. If a gives b and b gives a, the queue runs a, b, and then a is reached. Since Add
        // refuses names already reached, rings end.
        var reached = new HashSet<string>();
        var open = new Queue<string>([skill.NameId]);
        while (open.TryDequeue(out var name))
            foreach (var given in _handedOut[name].Where(reached.Add))
                open.Enqueue(given);
        return reached.Contains(skill.NameId);
    }

    private void ReadUses(Cell names, Cell values, bool ofUnit, Report report)
    {
        // Zip below stops at the shorter list without a word, so a difference in length must be
        // reported here.
        if (names.Entries.Length != values.Entries.Length)
            report.Error(values, $"{names.Entries.Length} skills, but {values.Entries.Length} groups of values");
        // Each pair has its own Try, so one unreadable reference doesn't hide those after it.
        foreach (var (name, value) in names.Entries.Zip(values.Entries))
            report.Try(names, () => Add(new(SkillReference.Parse(name, value), names, values, ofUnit)));
    }

    private List<(string Giver, string Given)> ReadHandedOut(Cell actions, SkillStaticData skill, Report report)
    {
        var given = new List<(string, string)>();
        foreach (var action in skill.GetActions().Where(action => action.IsAddSkillAction))
        {
            report.Try(actions, () =>
            {
                var added = AddedSkill.Parse(action.ActionName);
                // Noted before the name is looked up, so the lookup may also hold names that are
                // missing from Skills.
                given.Add((skill.NameId, added.Name));
                if (_skills.ContainsKey(added.Name))
                    Add(new(new SkillReference(added.Name, added.Value, added.Variables), actions, actions, OfUnit: true));
                else
                    report.Error(actions, $"no \"{added.Name}\" in Skills{Words.DidYouMean(added.Name, _skills.Keys)}");
            });
        }
        return given;
    }

    // The grades of a friend mostly have one and the same skill.
    private void Add(SkillUse use)
    {
        if (!_uses.TryGetValue(use.Reference.Name, out var uses))
            _uses.Add(use.Reference.Name, uses = []);
        // The same mention with other values is kept, because it needs a check of its own.
        if (!uses.Exists(known => known.Cell.Place == use.Cell.Place && known.Cell.Text == use.Cell.Text && known.ValueCell.Text == use.ValueCell.Text))
            uses.Add(use);
    }

    private static SkillRow ToSkillRow(Row row) => new()
    {
        Name = row["name"],
        Trigger = row["trigger"],
        TriggerParam = row["trigger_param"],
        StopTrigger = row["stop_trigger"],
        StopTriggerParam = row["stop_trigger_param"],
        Action = row["action"],
        AffectingStat = row["affecting_stat"],
        Filter = row["filter"],
        CastTime = row["cast_time"],
        ActivationTime = row["activation_time"],
        CastAnimations = row["cast_animations"],
        ActivationAnimations = row["activation_animations"],
        PerformAnimations = row["perform_animations"],
        Modifiers = row["modifiers"],
    };
}
