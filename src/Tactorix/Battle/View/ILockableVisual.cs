namespace Tactorix.Battle.View;

/// <summary>A view whose input can be locked during animations.</summary>
public interface ILockableVisual
{
    void SetLockedByAnimation(bool locked);
}

/// <summary>A view that can keep the pictures of single units unchanged during animations.</summary>
public interface IMonsterLockable
{
    /// <summary>Prevents updates of the unit's picture until the token is unlocked.</summary>
    LockMonsterToken LockMonsterAnimation(string monsterUid);
}

public sealed class LockMonsterToken(Action? unlockAction)
{
    public void Unlock() => unlockAction?.Invoke();
}
