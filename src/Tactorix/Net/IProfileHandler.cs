using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Quests;

namespace Tactorix.Net;

/// <summary>
/// The player's profile on the game server: loaded once, then kept in sync. A feature that changes the player's data changes it locally at
/// once and sends the server an action: open it, add what the server needs to make the same change, finish it.
/// </summary>
/// <remarks>
/// Values are copied when they are added. An action accepts more even after it has been finished, until the end of the frame. All
/// operations ignore <see cref="ProfileUpdateData.DontSendMe"/>.
/// </remarks>
public interface IProfileHandler : IActivitiesProfileHandler
{
    /// <summary>A record of the loaded profile, as JSON; empty when the profile has none of this name.</summary>
    string GetSaveBit(string name);

    /// <summary>Withdraws an action that has not been finished.</summary>
    void RemoveAction(ProfileUpdateData action);

    /// <summary>Adds a value that describes the change.</summary>
    void AddInfo<T>(ProfileUpdateData action, string key, T value)
        where T : notnull;

    /// <summary>
    /// Adds a received reward, to the action's chest if it names one. Only some action types may bring rewards or chests.
    /// </summary>
    void AddReward(ProfileUpdateData action, RewardSaveData reward);

    /// <summary>Adds the chest that the action names, although nothing may be in it.</summary>
    void AddChest(ProfileUpdateData action);

    int GetChestsCount(ProfileUpdateData action);

    /// <summary>Adds up what the player has paid.</summary>
    void SpendResource(ProfileUpdateData action, ResourceType resource, int count);

    /// <summary>Adds up which consumables were used.</summary>
    void UseItem(ProfileUpdateData action, string itemId, int count);

    void UpdateQuest(QuestUpdateSaveData questData, ProfileUpdateData action);

    bool HasQuests(ProfileUpdateData action);

    /// <summary>Finishes the action if a quest has moved in it, and removes it if none has.</summary>
    bool TryToFinishQuestUpdateAction(ProfileUpdateData action);

    /// <summary>Adds a new quest to the action that was finished last, if that one creates quests too.</summary>
    bool TryAddQuestCreate<T>(T quest)
        where T : notnull;

    /// <summary>
    /// Adds a value to the action, read when the action is finished. <see cref="SyncedValues"/> has a method for each kind.
    /// </summary>
    void Sync(ProfileUpdateData action, string kind, string key);

    /// <summary>
    /// While locked, actions carry no synchronised values, because the server already has things that the player gets one by one.
    /// The first action after that carries them all.
    /// </summary>
    void SetSyncLockedState(bool isLocked);
}
