namespace Tactorix.Battle.View;

/// <summary>What belongs to the battle scene as a whole.</summary>
public interface IBattleObjectEssentials
{
    IBattleContainerProvider GetContainerProvider();
}

/// <summary>Where the battle scene keeps its pictures.</summary>
public interface IBattleContainerProvider
{
    /// <summary>Removes every monster picture that was left behind.</summary>
    void ClearMonsterContainer();
}
