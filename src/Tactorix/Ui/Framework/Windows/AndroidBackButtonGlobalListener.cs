using Tactorix.Config.GameConstants;

namespace Tactorix.Ui.Framework.Windows;

/// <summary>
/// The back key's actions while screens handle it themselves: each screen pushes its action when it opens, and removes it when it
/// closes. A component of the main scene.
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

    /// <summary>Removes this action at any position; does nothing if it isn't registered.</summary>
    public static void RemoveFunctionFromBackButton(Action callBack) => BackButtonClick.Remove(callBack);

    /// <summary>While true, window buttons must not handle the key; also in the frame in which the last action was removed.</summary>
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
