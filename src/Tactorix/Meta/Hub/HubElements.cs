namespace Tactorix.Meta.Hub;

/// <summary>The elements on the hub's right.</summary>
public enum MenuElementType
{
    Ranking = 0,
    News = 1,
    Quests = 2,
    Inventory = 3,
}

/// <summary>The elements at the hub's bottom.</summary>
public enum MainWindowBottomElementType
{
    IdleRewards = 0,
}
