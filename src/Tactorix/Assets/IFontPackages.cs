namespace Tactorix.Assets;

/// <summary>Asset packages that hold a font of the package's own name.</summary>
public interface IFontPackages
{
    /// <summary>Whether the list of packages has come from the server.</summary>
    bool IsReady { get; }

    /// <summary>Rejected when the package, or the font in it, can't be had.</summary>
    IPromise<Font> LoadFont(string package);

    void Unload(string package);
}
