/*
 * Turns the filter texts of a skill into nested ISkillFilter objects. CreateFilter picks the
 * starting selection, drops the keywords that are only options and passes the other texts to
 * BuildFilterSequence, which fills in variables, splits each text at its colons and has
 * CreateSkillFilter wrap the chain built so far. The last text becomes the outermost filter, but
 * inner filters run first, so the texts act in written order. The filter for invulnerable enemies
 * is made separately and is not part of the chain.
 */
using System.Globalization;
using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills.Validators;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Filters;

/// <summary>Creates a filter chain from the text of a skill, such as "ENEMIES;RANDOM:2". Throws when the text is invalid.</summary>
public sealed class FilterFactory
{
    private const string AFFECTED_FILTER = "AFFECTED";
    private const string NOT_AFFECTED_FILTER = "NOT_AFFECTED";
    private const string ALL_FIELD_FILTER = "FIELD_ALL";
    /// <summary>
    /// An option, not a step: CreateFilter removes it and WITH_INTACT from the texts, because the
    /// switch in CreateSkillFilter has no case for them. BuildFilterSequence does not remove them
    /// when called directly.
    /// </summary>
    private const string WITH_INVIS_KEYWORD = "WITH_INVIS";
    private const string WITH_INTACT_KEYWORD = "WITH_INTACT";

    // PERF: every fight uses the same few signatures, so each is split only once.
    private readonly Dictionary<string, string[]> _signatures = [];

    /// <summary>
    /// Decides which names are unit rules or preferences; the switch in CreateSkillFilter sees only
    /// the names it declines.
    /// </summary>
    private readonly UnitValidatorFabric _validatorFabric = new();

    /// <summary>Creates the filter chain of a skill. By default it starts from all units that are not invisible.</summary>
    /// <param name="parameters">The skill's variables.</param>
    public ISkillFilter CreateFilter(
        SkillFilterData skillData, IFieldController fieldController, IFieldElement fieldElement, IRandomProvider randomProvider,
        IReadOnlyDictionary<string, string> parameters)
    {
        var filters = skillData.filterParams;
        // These three keywords bring their own selection or need the one from the trigger, which
        // AllUnitsFilter would overwrite. The raw texts are compared, before placeholders are
        // filled, so a keyword supplied by a variable does not count here.
        ISkillFilter? first = filters.Any(filter => filter is AFFECTED_FILTER or NOT_AFFECTED_FILTER or ALL_FIELD_FILTER)
            ? null
            : new AllUnitsFilter(fieldController);
        if (!filters.Contains(WITH_INVIS_KEYWORD))
            first = new UnitValidatorFilter(new StatusUnitValidator(StatusSkillType.Invisibility, false), fieldController, first);
        var steps = filters.Where(filter => filter is not (WITH_INVIS_KEYWORD or WITH_INTACT_KEYWORD)).ToList();
        // The result cannot be null: the start is null only if WITH_INVIS stands beside one of the
        // three keywords above, and that keyword remains as a step.
        return BuildFilterSequence(steps, parameters, fieldController, fieldElement, randomProvider, first)!;
    }

    /// <summary>
    /// Creates one filter for each text, each wrapping the previous one. Null when there are no texts and no inner filter.
    /// </summary>
    /// <param name="parameters">The skill's variables; null leaves placeholders unchanged.</param>
    public ISkillFilter? BuildFilterSequence(
        IReadOnlyList<string> filters, IReadOnlyDictionary<string, string>? parameters, IFieldController fieldController,
        IFieldElement fieldElement, IRandomProvider randomProvider, ISkillFilter? innerFilter)
    {
        foreach (var filter in filters)
        {
            // The filled text is the cache key, so RANDOM with the values 2 and 3 gives two
            // entries. The cached array is shared by later calls and must not be changed.
            var signature = parameters == null ? filter : SkillPlaceholders.Fill(filter, SkillPlaceholders.Find(filter), parameters);
            if (!_signatures.TryGetValue(signature, out var parts))
                _signatures[signature] = parts = signature.Split(':');
            innerFilter = CreateSkillFilter(parts, fieldController, fieldElement, innerFilter, randomProvider);
        }
        return innerFilter;
    }

    /// <summary>
    /// Takes the name from the first part and arguments from the rest, so "RANDOM:2" arrives as
    /// RANDOM and 2. An unknown name throws here, while the chain is built, not during a fight.
    /// </summary>
    public ISkillFilter CreateSkillFilter(
        string[] parts, IFieldController field, IFieldElement owner, ISkillFilter? inner, IRandomProvider random)
    {
        if (_validatorFabric.IsUnitValidator(parts[0]))
            return new UnitValidatorFilter(_validatorFabric.CreateValidator(parts, owner), field, inner);
        if (_validatorFabric.IsUnitPreferentialValidator(parts[0]))
            return new UnitPreferentialFilter(_validatorFabric.CreatePreferential(parts, owner), field, inner);
        // AFFECTED is the one case that does not receive the inner filter, so steps written before
        // it do not run.
        return parts[0] switch
        {
            AFFECTED_FILTER => new AffectedFilter(field),
            NOT_AFFECTED_FILTER => new NotAffectedFilter(field, inner),
            ALL_FIELD_FILTER => new AllFieldFilter(owner.GetSide(), field, inner),
            "EMPTY" => new EmptyFilter(field, inner),
            "TARGET" => new TargetFilter(owner.AsOwnerOf<TargetFilter>(), field, inner),
            "THIS_PLACE" => new ThisPlaceFilter(owner, field, inner),
            "ADJACENT" => new AdjacentFilter(Number(parts), owner.AsOwnerOf<AdjacentFilter>(), field, inner),
            "RANDOM" => new RandomFilter(Number(parts), random, field, inner),
            "NEAREST_PLACE" => new PositionDistanceFilter(nearest: true, owner, field, inner),
            "FARTHEST_PLACE" => new PositionDistanceFilter(nearest: false, owner, field, inner),
            "GEO_POINT" => new GeoPointFilter(field, inner),
            "GEO_FIELD" => new GeoFieldFilter(Number(parts), owner.GetSide(), field, inner),
            _ => throw new NotSupportedException($"Filter {parts[0]} isn't supported"),
        };
    }

    /// <summary>Whether the skill cannot target invulnerable enemies.</summary>
    public bool SkillNeedsIntactFilter(SkillFilterData filterData) => !filterData.filterParams.Contains(WITH_INTACT_KEYWORD);

    /// <summary>
    /// Wraps nothing, so it must be applied to lists that the skill's chain has already filled.
    /// SkillNeedsIntactFilter tells whether it is wanted.
    /// </summary>
    public ISkillFilter CreateIntactFilter(IFieldController fieldController, IFieldElement fieldElement) =>
        new IntactFilter(fieldController, fieldElement.GetSide());

    /// <summary>
    /// "RANDOM:2" gives 2, while "RANDOM", "RANDOM:x" and a number too large for an int throw. Zero
    /// and negative numbers pass, so the filters have to cope with them; parts after the second are
    /// ignored.
    /// </summary>
    private static int Number(string[] parts) =>
        parts.Length > 1 && int.TryParse(parts[1], NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"{parts[0]} needs a whole number");
}
