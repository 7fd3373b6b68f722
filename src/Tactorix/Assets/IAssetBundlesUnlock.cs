namespace Tactorix.Assets;

/// <summary>Says whether a group of asset packages is wanted yet.</summary>
public interface IAssetBundlesUnlock
{
    bool IsUnlocked();
}
