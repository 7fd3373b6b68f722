/*
 * Keeps the statuses on the unit as a list of entries, with a bit mask that mirrors it for quick
 * checks. The same status can be present several times, each entry with its own condition.
 * RemoveSkillStatus takes away all entries of a status at once, while Expire takes away one, and
 * both must keep the mask in step with the list.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.View.Effects.Skills;

namespace Tactorix.Battle.Simulation.Units;

public sealed partial class BattleUnit
{
    private readonly List<UnitStatusSkillData> _statuses = [];
    private int _statusMask; // PERF: one bit per status in the list, because every step checks several

    public event Action<StatusSkillType>? OnStatusAdded;
    public event Action<StatusSkillType>? OnStatusRemoved;

    public bool CanBeTargetedByNegativeEffects => !HasStatus(StatusSkillType.Impervious);

    /// <summary>
    /// A status with the value 3 has the mask 8. Values must stay below 32, because the shift wraps
    /// and 35 would share the bit of 3.
    /// </summary>
    public bool HasStatus(StatusSkillType status) => (_statusMask & (1 << (int)status)) != 0;

    /// <summary>
    /// The pattern covers all three states before the &amp;&amp; applies, so invisibility protects
    /// an idle or attacking unit as well as a casting one.
    /// </summary>
    public bool CanBeTargeted() =>
        state is UnitState.Idle or UnitState.Attacking or UnitState.Casting && !HasStatus(StatusSkillType.Invisibility);

    public void ApplySkillStatus(StatusSkillType status, IExpireCondition? condition, IReadOnlyList<string>? debuffAnimationNames)
    {
        // Impervious keeps out only statuses that could be cleansed; others are still added.
        if (IsDead || (MonsterDataUtils.StatusCouldBeCleansed(status) && HasStatus(StatusSkillType.Impervious)))
            return;
        // The attack or cast is broken before the status is in the list, so handlers of the break
        // don't see it yet.
        if (FightUtils.IsBreakStatus(status) && state is UnitState.Attacking or UnitState.Casting)
            OnControlLost();
        var entry = new UnitStatusSkillData(status, condition, debuffAnimationNames);
        _statuses.Add(entry);
        _statusMask |= 1 << (int)status;
        // Bound to this entry and not to the status, so that its end leaves other entries of the
        // same status alone.
        condition?.SetCallback(() => Expire(entry));
        if (status == StatusSkillType.Root)
            CancelPendingMove();
        OnStatusAdded?.Invoke(status);
    }

    public void RemoveSkillStatus(StatusSkillType status, IExpireCondition? condition)
    {
        var removed = _statuses.FindAll(entry => entry.StatusSkillType == status);
        if (removed.Count == 0)
            return;
        // However many entries there were, the event below is raised once.
        _statuses.RemoveAll(entry => entry.StatusSkillType == status);
        _statusMask &= ~(1 << (int)status);
        foreach (var entry in removed)
            RemovePictures(entry);
        OnStatusRemoved?.Invoke(status);
    }

    private void Expire(UnitStatusSkillData entry)
    {
        if (!_statuses.Remove(entry))
            return; // already cleansed
        // With two stuns, the end of the first keeps the bit and the end of the second clears it.
        // The event is raised both times, so HasStatus can still be true in its handler.
        if (!_statuses.Exists(other => other.StatusSkillType == entry.StatusSkillType))
            _statusMask &= ~(1 << (int)entry.StatusSkillType);
        OnStatusRemoved?.Invoke(entry.StatusSkillType);
    }

    private void RemovePictures(UnitStatusSkillData entry)
    {
        if (entry.DebuffAnimations == null || Picture is not { } picture)
            return;
        foreach (var effect in entry.DebuffAnimations)
        {
            // Tints are shaders on the picture and other names are effects, and each kind has its
            // own removal.
            if (EffectAnimationUtils.IsTint(effect))
                picture.RemoveFreezeShader(EffectAnimationUtils.GetFreezeTypeByString(effect));
            else
                picture.RemoveActiveBuffEffect(effect);
        }
    }
}
