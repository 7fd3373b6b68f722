namespace Tactorix.Assets;

/// <summary>Asset packages that hold a font of the package's own name.</summary>
public interface IFontPackages
{
    /// <summary>Whether the list of packages has been received from the server.</summary>
    bool IsReady { get; }

    /// <summary>Rejects if the package or its font cannot be loaded.</summary>
    IPromise<Font> LoadFont(string package);

    void Unload(string package);
}
