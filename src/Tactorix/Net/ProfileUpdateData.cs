namespace Tactorix.Net;

/// <summary>One change of the player's state, while it is being recorded.</summary>
public sealed class ProfileUpdateData(string actionKey, UpdateActionType actionType)
{
    private readonly List<Action> _finishCallbacks = [];
    private readonly List<Action> _sendCallbacks = [];
    private readonly List<Action> _completeCallbacks = [];
    private readonly List<Action> _removedCallbacks = [];

    /// <summary>Pass this in place of an action when a change must not be sent to the server.</summary>
    public static ProfileUpdateData DontSendMe { get; } = new("", UpdateActionType.None);

    public string actionKey { get; } = actionKey;

    public UpdateActionType actionType { get; } = actionType;

    /// <summary>The chest that contained the rewards; empty for none.</summary>
    public string chestId { get; set; } = "";

    /// <summary>Distinguishes equal chests of one action, as does <see cref="chestNum"/>.</summary>
    public string chestUid { get; set; } = "";
    public int chestNum { get; set; } = -1;

    public bool IsFinished { get; private set; }
    public bool IsRemoved { get; private set; }

    /// <summary>Whether the server has done the change too.</summary>
    public bool IsCompleted { get; private set; }

    public bool ShouldSync { get; private set; } = true;
    public bool IgnoreUpdate => actionType == UpdateActionType.None;

    /// <summary>Whether it brings synchronised values and nothing else.</summary>
    public bool OnlySyncWithoutData => actionType == UpdateActionType.Sync;

    /// <summary>From now on the action accepts no synchronised values.</summary>
    public void IgnoreSync() => ShouldSync = false;

    public void AddFinishCallback(Action callback) => Add(_finishCallbacks, callback);

    /// <summary>Runs when the action leaves with its batch.</summary>
    public void AddSendCallback(Action callback) => Add(_sendCallbacks, callback);

    /// <summary>Runs when the server has done the change too.</summary>
    public void AddCompleteCallback(Action callback) => Add(_completeCallbacks, callback);

    public void AddRemoveCallback(Action callback) => Add(_removedCallbacks, callback);

    /// <summary>A second handle on the same action, which names a chest of its own.</summary>
    public ProfileUpdateData Clone() => new(actionKey, actionType) { chestId = chestId, chestUid = chestUid, chestNum = chestNum };

    /// <summary>Copies the finish callbacks of another handle.</summary>
    public void ApplyFinishCallbacks(ProfileUpdateData other) => other._finishCallbacks.ForEach(AddFinishCallback);

    /// <summary>Marks it as a tester's change.</summary>
    public void MakeQA() => ProfileHandler.Instance.AddInfo(this, "qa_request", "");

    internal void OnFinished()
    {
        IsFinished = true;
        _finishCallbacks.RunAll();
    }

    internal void OnSend() => _sendCallbacks.RunAll();

    internal void OnComplete()
    {
        IsCompleted = true;
        _completeCallbacks.RunAll();
    }

    internal void OnRemoved()
    {
        IsRemoved = true;
        _removedCallbacks.RunAll();
    }

    private void Add(List<Action> callbacks, Action callback)
    {
        if (!IgnoreUpdate) // all share it, and it would only collect them
            callbacks.Add(callback);
    }
}
