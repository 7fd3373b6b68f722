namespace Tactorix.Assets;

/// <summary>Decides whether a group of asset packages is needed yet.</summary>
public interface IAssetBundlesUnlock
{
    bool IsUnlocked();
}
