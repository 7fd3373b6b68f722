using System.Diagnostics.CodeAnalysis;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.View;

namespace Tactorix.Battle.Simulation.Units;

/// <summary>The rules of the fight that need no unit of their own: blows, distances, cells.</summary>
public static partial class FightUtils
{
    /// <summary>The unit uid of every summoned unit.</summary>
    public const string SummonMonsterUid = "summonMonster";

    /// <summary>Which rounds campaign fights use.</summary>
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

    /// <summary>A stat as the fight reads it: nobody evades more than 95 % of all attacks.</summary>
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

    /// <summary>Steps between two cells when a diagonal step counts as one: ranges and moves go by it.</summary>
    public static float GetDistanceByGameLogic(BattlePosition a, BattlePosition b) => BattlePosition.Distance(a, b);

    public static float GetDistanceByGeometry(BattlePosition a, BattlePosition b)
    {
        float dx = a.x - b.x;
        float dy = a.y - b.y;
        return MathF.Sqrt((dx * dx) + (dy * dy));
    }

    /// <summary>
    /// Ranks cells for choices: 10 a step, and 1 for each step of the shorter side, so that of two cells equally far
    /// in steps the straighter way wins.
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

    /// <summary>What the target's defence lets through. A negative defence lets more through than came.</summary>
    public static float CalculateIncomingDamage(float damage, IFieldUnit target, DamageType type)
    {
        if (type == DamageType.Pure)
            return MathF.Max(0, damage);
        var defence = target.GetStatValue(type == DamageType.Physical ? StatType.Defence : StatType.MagicDefence);
        var factor = defence >= 0 ? 100 / (defence + 100) : 2 - (100 / (100 - defence));
        return MathF.Max(0, factor * damage);
    }

    /// <summary>Rolls a basic attack. Draws only for what is in doubt: those draws are part of the fight.</summary>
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

    /// <summary>Whether the status breaks off what a unit is doing.</summary>
    public static bool IsBreakStatus(StatusSkillType status) => status == StatusSkillType.Stun;

    /// <summary>The cells of the board within the range of a cell, without the cell itself.</summary>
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

    /// <summary>Whether there is no animator, or one whose picture is gone.</summary>
    public static bool IsNull([NotNullWhen(false)] IUnitAnimator? animator) => SceneObject.Gone(animator);

    /// <summary>The parameters' cells, and those of its units that are not among them.</summary>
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

    /// <summary>What the winner's surviving units do to the other warlord: a summoned unit 1, any other its grade.</summary>
    public static int GetDamageToWarlord(IEnumerable<IFieldUnit> units) =>
        units.Sum(unit => unit.GetData()!.MonsterUid == SummonMonsterUid ? 1 : unit.grade);

    /// <summary>The cell of a player's half that peers name by this number.</summary>
    public static BattlePosition GetBattlePosition(int id)
    {
        if (id is >= 0 and < HalfBoardSize * HalfBoardSize)
            return new(id / HalfBoardSize, id % HalfBoardSize);
        Log.Error($"Someone trying to get not supported  position with id = {id}");
        return BattlePosition.EmptyPosition;
    }

    /// <summary>The number of a cell of a player's half, or -1.</summary>
    public static int GetPositionId(BattlePosition position) =>
        position is { isValid: true, x: >= 0 and < HalfBoardSize, y: >= 0 and < HalfBoardSize }
            ? (HalfBoardSize * position.x) + position.y
            : -1;

    private static int RoundRange(float range) => (int)MathF.Round(range, MidpointRounding.ToEven);
}
