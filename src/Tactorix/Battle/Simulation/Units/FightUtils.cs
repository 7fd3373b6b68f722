using System.Diagnostics.CodeAnalysis;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.View;

namespace Tactorix.Battle.Simulation.Units;

/// <summary>Stateless rules of the fight: attacks, distances and cells.</summary>
public static partial class FightUtils
{
    /// <summary>The uid of every summoned unit.</summary>
    public const string SummonMonsterUid = "summonMonster";

    /// <summary>The rounds subtype of campaign fights.</summary>
    public const string PveModeSubtype = "pve";

    /// <summary>The stats that every fighting unit has.</summary>
    public static readonly IReadOnlyList<StatType> battleUnitStats =
    [
        StatType.Attack, StatType.MagicAttack, StatType.Health, StatType.Mana, StatType.Defence, StatType.MagicDefence,
        StatType.AttackRange, StatType.AttackSpeed, StatType.CriticalChance, StatType.CriticalMultiplier, StatType.Accuracy,
        StatType.Evasion, StatType.ChargeTime, StatType.ChargeAttacked, StatType.ChargeKill, StatType.ChargeAttack,
    ];

    private const float MaxEvasion = 95;
    private const int HalfBoardSize = 4;

    public static bool StatUsesCurrentValue(StatType stat) => stat is StatType.Health or StatType.Mana;

    /// <summary>Limits evasion to 95 %; other stats are returned unchanged.</summary>
    internal static float CapStatValue(StatType stat, float value) =>
        stat == StatType.Evasion ? MathF.Min(value, MaxEvasion) : value;

    public static HitResult GetHitResultByString(string text) => text switch
    {
        "HIT" => HitResult.RegularHit,
        "CRITICAL" => HitResult.CriticalHit,
        "MISS" => HitResult.Missed,
        "EVADE" => HitResult.Evaded,
        _ => throw new NotSupportedException($"Hit result {text} is not supported!"),
    };

    /// <summary>Steps between two cells when a diagonal step counts as one. Used for ranges and moves.</summary>
    public static float GetDistanceByGameLogic(BattlePosition a, BattlePosition b) => BattlePosition.Distance(a, b);

    public static float GetDistanceByGeometry(BattlePosition a, BattlePosition b)
    {
        float dx = a.x - b.x;
        float dy = a.y - b.y;
        return MathF.Sqrt((dx * dx) + (dy * dy));
    }

    /// <summary>
    /// The distance by which cells are ranked: 10 for each step plus 1 for each step of the shorter axis, so that of two cells
    /// with the same number of steps the straighter path wins.
    /// </summary>
    public static float GetDistanceByPatternRules(BattlePosition a, BattlePosition b)
    {
        var dx = Math.Abs(a.x - b.x);
        var dy = Math.Abs(a.y - b.y);
        return (10 * Math.Max(dx, dy)) + Math.Min(dx, dy);
    }

    /// <summary>The unit's reach in whole cells.</summary>
    public static int AttackRange(IFieldUnit unit) => RoundRange(unit.GetStatValue(StatType.AttackRange));

    public static int AttackRange(IUnitDataProvider data) => RoundRange(data.GetBaseStatValue(StatType.AttackRange));

    /// <summary>The damage after the target's defence. A negative defence increases it.</summary>
    public static float CalculateIncomingDamage(float damage, IFieldUnit target, DamageType type)
    {
        if (type == DamageType.Pure)
            return MathF.Max(0, damage);
        var defence = target.GetStatValue(type == DamageType.Physical ? StatType.Defence : StatType.MagicDefence);
        var factor = defence >= 0 ? 100 / (defence + 100) : 2 - (100 / (100 - defence));
        return MathF.Max(0, factor * damage);
    }

    /// <summary>Rolls a basic attack. Draws a number only when the outcome is uncertain; the number of draws affects the fight.</summary>
    public static HitResult CalculateAttackOutcome(IFieldUnit attacker, IFieldUnit target, IRandomProvider random)
    {
        if (target.HasStatus(StatusSkillType.Invisibility))
            return HitResult.Missed;
        var accuracy = attacker.GetStatValue(StatType.Accuracy);
        if (accuracy < 100 && Roll() >= accuracy)
            return HitResult.Missed;
        var evasion = target.GetStatValue(StatType.Evasion);
        if (evasion > 0 && Roll() < evasion)
            return HitResult.Evaded;
        var critical = attacker.GetStatValue(StatType.CriticalChance);
        return critical > 0 && Roll() < critical ? HitResult.CriticalHit : HitResult.RegularHit;

        float Roll() => random.GetRangeFloat(0, 100, RandomDestination.BattleCore);
    }

    /// <summary>Whether the status interrupts casts and attacks.</summary>
    public static bool IsBreakStatus(StatusSkillType status) => status == StatusSkillType.Stun;

    /// <summary>The board cells within range of a cell, without the cell itself.</summary>
    public static List<BattlePosition> GenerateAttackRadiusPositions(BattlePosition center, int attackRange, FieldSize fieldSize)
    {
        var positions = new List<BattlePosition>();
        for (var x = Math.Max(0, center.x - attackRange); x <= Math.Min(fieldSize.xSize - 1, center.x + attackRange); x++)
        {
            for (var y = Math.Max(0, center.y - attackRange); y <= Math.Min(fieldSize.ySize - 1, center.y + attackRange); y++)
            {
                if (x != center.x || y != center.y)
                    positions.Add(new(x, y));
            }
        }
        return positions;
    }

    public static ArmySide OtherSide(ArmySide side) => side switch
    {
        ArmySide.Left => ArmySide.Right,
        ArmySide.Right => ArmySide.Left,
        _ => ArmySide.NoSide,
    };

    /// <summary>Whether the animator is null or its scene object has been destroyed.</summary>
    public static bool IsNull([NotNullWhen(false)] IUnitAnimator? animator) => SceneObject.Gone(animator);

    /// <summary>The cells of the parameters, followed by the cells of their units, without duplicates of these.</summary>
    public static List<BattlePosition> GetPositionsFromUnits(ISkillParameters skillParameters, IFieldController fieldController)
    {
        var positions = new List<BattlePosition>(skillParameters.GetBattlePositions());
        foreach (var unit in skillParameters.GetFieldUnits())
        {
            if (!positions.Contains(unit.GetPosition()))
                positions.Add(unit.GetPosition());
        }
        return positions;
    }

    /// <summary>The damage that surviving units do to the losing warlord: 1 for a summoned unit, the grade for any other.</summary>
    public static int GetDamageToWarlord(IEnumerable<IFieldUnit> units) =>
        units.Sum(unit => unit.GetData()!.MonsterUid == SummonMonsterUid ? 1 : unit.grade);

    /// <summary>The cell of a player's half with this id in the match protocol.</summary>
    public static BattlePosition GetBattlePosition(int id)
    {
        if (id is >= 0 and < HalfBoardSize * HalfBoardSize)
            return new(id / HalfBoardSize, id % HalfBoardSize);
        Log.Error($"Someone trying to get not supported  position with id = {id}");
        return BattlePosition.EmptyPosition;
    }

    /// <summary>The protocol id of a cell of a player's half, or -1.</summary>
    public static int GetPositionId(BattlePosition position) =>
        position is { isValid: true, x: >= 0 and < HalfBoardSize, y: >= 0 and < HalfBoardSize }
            ? (HalfBoardSize * position.x) + position.y
            : -1;

    private static int RoundRange(float range) => (int)MathF.Round(range, MidpointRounding.ToEven);
}
