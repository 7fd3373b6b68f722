namespace Tactorix.Battle.View;

// TODO: a beginning: the board's input is not there yet.

/// <summary>Brings touches to the board.</summary>
public sealed partial class MonsterActionListener : SceneNode
{
    /// <summary>Off while no touch reaches the board.</summary>
    public static bool MonsterActionsEnabled { get; private set; } = true;

    public static void SetMonsterActionsEnabled(bool enable) => MonsterActionsEnabled = enable;
}
