namespace Tactorix.Meta.Equipment;

/// <summary>The window that shows the player a new magic item.</summary>
public interface IMagicEquipUnlockController
{
    void ShowWindow(MagicEquipData? item, Action? onHide);
}

/// <summary>The card of a magic item in the window of received rewards.</summary>
public interface IMagicItemCard
{
    /// <summary>Lets the card turn into what its item has been dissolved into.</summary>
    void ShowDissolved(string fullId, Economy.Rewards.IReward reward);
}
