namespace Tactorix.Battle.View;

/// <summary>Objects shared by the whole battle scene. Registered while the scene is loaded.</summary>
public interface IBattleObjectEssentials
{
    IBattleCameraProvider GetCameraProvider();

    IBattleContainerProvider GetContainerProvider();
}

/// <summary>The parent items of the battle scene's objects.</summary>
public interface IBattleContainerProvider
{
    /// <summary>Units and skill tokens.</summary>
    Transform BattleMonstersContainer { get; }

    Transform BattleDecorContainer { get; }

    /// <summary>Floating labels, drawn by the overlay camera.</summary>
    Transform BattleLabelsContainer { get; }

    Transform BattleEffectContainer { get; }

    /// <summary>Removes all remaining monster pictures.</summary>
    void ClearMonsterContainer();
}

public interface IBattleCameraProvider
{
    /// <summary>Draws arena, units and effects.</summary>
    Camera battle3DCamera { get; }

    /// <summary>Draws the overlays of units: bars, icons, labels.</summary>
    Camera battleUICamera { get; }
}
