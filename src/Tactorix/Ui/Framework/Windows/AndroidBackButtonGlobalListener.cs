using Tactorix.Config.GameConstants;

namespace Tactorix.Ui.Framework.Windows;

/// <summary>
/// What the back key does while screens answer it themselves: each puts its action on top when it opens, and takes it away when it
/// closes. The main scene holds one.
/// </summary>
public sealed class AndroidBackButtonGlobalListener : SceneNodeExt
{
    private static readonly Stack<Action> BackButtonClick = [];
    private static bool _hasAction, _locked;

    public static void AddFunctionToBackButton(Action callBack)
    {
        BackButtonClick.Push(callBack);
        _hasAction = true;
    }

    public static void PopBackButtonFunction() => BackButtonClick.TryPop(out _);

    /// <summary>No window's button may answer the key now, nor in the frame in which the last action went.</summary>
    public static bool IsLockedOrBusy() => _hasAction || _locked;

    public static void SetLocked(bool isLocked) => _locked = isLocked;

    internal static void Reset()
    {
        BackButtonClick.Clear();
        (_hasAction, _locked) = (false, false);
    }

    protected override void OnCreated() => Reset();

    protected override void OnFrame()
    {
        _hasAction &= BackButtonClick.Count > 0;
        if (Input.KeyDown(Key.Escape) && !_locked && !InfraConstants.AndroidBackButtonLocked && BackButtonClick.TryPeek(out var action))
            action();
    }
}
