namespace Tactorix.Assets.Packages;

public interface IAssetBundlesAppPauseAction
{
    void ApplicationPauseAction();
}

/// <summary>Runs actions once each time the game goes into the background.</summary>
public sealed class AssetBundlesApplicationListener(IReadOnlyList<IAssetBundlesAppPauseAction> appPauseActions)
{
    private bool _applicationIsHidden;

    /// <summary>Called when the game loses focus and again when it is paused. Both count as one event.</summary>
    public void Hide(bool hidden)
    {
        if (_applicationIsHidden == hidden)
            return;
        _applicationIsHidden = hidden;
        if (!hidden)
            return;
        foreach (var action in appPauseActions)
            action.ApplicationPauseAction();
    }
}
