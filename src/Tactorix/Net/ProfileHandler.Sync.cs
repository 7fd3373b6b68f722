/*
 * Sync notes which values an action needs, and FinishAction has SyncAtTheEnd read them, so the
 * state sent is that of the finish and not of the declaration. While the lock is set, the names
 * are put aside in _unsynced, and the next action to finish unlocked with ShouldSync set brings
 * them.
 */
namespace Tactorix.Net;

// Synchronised values: declared while an action is open, read when it is finished.
public sealed partial class ProfileHandler
{
    private readonly HashSet<(string Kind, string Key)> _unsynced = []; // by actions that ended while it was locked
    private bool _syncLocked;

    public void SetSyncLockedState(bool isLocked) => _syncLocked = isLocked;

    public void Sync(ProfileUpdateData action, string kind, string key)
    {
        if (action.IgnoreUpdate || !action.ShouldSync || kind.Length == 0 || key.Length == 0 || IsCarriedByAnother(action))
            return;
        if (!_updateElements.TryGetValue(action.actionKey, out var held))
        {
            Log.Error("No action with key " + action.actionKey);
            return;
        }
        // Created before any value is read, because SyncAtTheEnd relies on it being there.
        held.primaryElement.sync ??= [];
        if (!held.itemToSync.Contains((kind, key)))
            held.itemToSync.Add((kind, key));
    }

    /// <summary>Of several open actions of a type the last one brings the state.</summary>
    private bool IsCarriedByAnother(ProfileUpdateData action)
    {
        // With Sync_0 and Sync_1 open, finishing Sync_0 reads nothing, as Sync_1 is still to come.
        foreach (var other in _updateElements.Values)
            if (!other.IsFinished && other.updateData.actionType == action.actionType && other.updateData.actionKey != action.actionKey)
                return true;
        return false;
    }

    private void SyncAtTheEnd(UpdateProfileInfo held)
    {
        if (_syncLocked)
        {
            _unsynced.UnionWith(held.itemToSync);
            return;
        }
        if (_unsynced.Count > 0 && held.updateData.ShouldSync)
        {
            held.primaryElement.sync ??= [];
            // Names that the action declared itself are left out. ToList completes the comparison
            // before the list that it reads is changed.
            held.itemToSync.AddRange(_unsynced.Except(held.itemToSync).ToList());
            _unsynced.Clear();
        }
        foreach (var (kind, key) in held.itemToSync)
        {
            if (SyncedValues.Read(kind, key) is not { } value)
                continue;
            var sync = held.primaryElement.sync!;
            if (sync[kind] is not System.Text.Json.Nodes.JsonObject values)
                sync[kind] = values = [];
            values[key] = Copy(value);
        }
        held.itemToSync.Clear();
    }
}
