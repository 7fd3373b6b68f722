namespace Tactorix.Config.Texts;

/// <summary>Finds texts by their keys.</summary>
public interface ILocalizeService
{
    string Localize(string key);

    /// <summary>Whether the current language has a text of its own for the key.</summary>
    bool HasKey(string key);
}

public sealed partial class Localization : ILocalizeService
{
    string ILocalizeService.Localize(string key) => Get(key);
}
