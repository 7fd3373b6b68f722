using Tactorix.Config.GameConstants;

namespace Tactorix.Ui.Framework.Windows;

/// <summary>
/// What the back key does while screens answer it themselves: each puts its action on top when it opens, and takes it away when it
/// closes. The main scene holds one.
/// </summary>
public sealed class AndroidBackButtonGlobalListener : SceneNodeExt
{
    private static readonly List<Action> BackButtonClick = [];
    private static bool _hasAction, _locked;

    public static void AddFunctionToBackButton(Action callBack)
    {
        BackButtonClick.Add(callBack);
        _hasAction = true;
    }

    public static void PopBackButtonFunction()
    {
        if (BackButtonClick.Count > 0)
            BackButtonClick.RemoveAt(BackButtonClick.Count - 1);
    }

    /// <summary>Removes one's own action, wherever it lies; nothing when it is not there.</summary>
    public static void RemoveFunctionFromBackButton(Action callBack) => BackButtonClick.Remove(callBack);

    /// <summary>No window's button may answer the key now, nor in the frame in which the last action went.</summary>
    public static bool IsLockedOrBusy() => _hasAction || _locked;

    public static void SetLocked(bool isLocked) => _locked = isLocked;

    internal static void Reset()
    {
        BackButtonClick.Clear();
        BackKey.Reset();
        _hasAction = false;
        _locked = false;
    }

    protected override void OnCreated() => Reset();

    protected override void OnFrame()
    {
        _hasAction &= BackButtonClick.Count > 0;
        if (Input.KeyDown(Key.Escape) && !_locked && !InfraConstants.AndroidBackButtonLocked && BackButtonClick is [.., var action])
            action();
    }
}
