namespace Tactorix.Assets.Packages;

public interface IAssetBundlesAppPauseAction
{
    void ApplicationPauseAction();
}

/// <summary>Runs actions once each time that the player leaves the game.</summary>
public sealed class AssetBundlesApplicationListener(IReadOnlyList<IAssetBundlesAppPauseAction> appPauseActions)
{
    private bool _applicationIsHidden;

    /// <summary>Called when the focus goes, and again when the game is paused: both are one departure.</summary>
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
