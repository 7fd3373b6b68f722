namespace Tactorix.Events.BattlePass.Tab;

/// <summary>The battle pass in the quest window.</summary>
public sealed class BattlePassView : SceneNode;
