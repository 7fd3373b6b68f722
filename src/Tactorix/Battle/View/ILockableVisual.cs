namespace Tactorix.Battle.View;

/// <summary>Can be closed to the player's hand while something plays.</summary>
public interface ILockableVisual
{
    void SetLockedByAnimation(bool locked);
}

/// <summary>Can leave single units as they are shown while something plays with them.</summary>
public interface IMonsterLockable
{
    /// <summary>Keeps the unit's picture from being drawn anew until the token is unlocked.</summary>
    LockMonsterToken LockMonsterAnimation(string monsterUid);
}

public sealed class LockMonsterToken(Action? unlockAction)
{
    public void Unlock() => unlockAction?.Invoke();
}
