namespace Tactorix.Battle.View;

/// <summary>What belongs to the battle scene as a whole. Registered while the scene is there.</summary>
public interface IBattleObjectEssentials
{
    IBattleCameraProvider GetCameraProvider();

    IBattleContainerProvider GetContainerProvider();
}

/// <summary>Where the battle scene keeps its pictures.</summary>
public interface IBattleContainerProvider
{
    /// <summary>Units and skill tokens.</summary>
    Transform BattleMonstersContainer { get; }

    Transform BattleDecorContainer { get; }

    /// <summary>Labels that float over units; the overlay camera draws them.</summary>
    Transform BattleLabelsContainer { get; }

    Transform BattleEffectContainer { get; }

    /// <summary>Removes every monster picture that was left behind.</summary>
    void ClearMonsterContainer();
}

public interface IBattleCameraProvider
{
    /// <summary>Draws arena, units and effects.</summary>
    Camera battle3DCamera { get; }

    /// <summary>Draws what floats over the units: bars, icons, labels.</summary>
    Camera battleUICamera { get; }
}
