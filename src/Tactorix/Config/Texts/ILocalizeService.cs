namespace Tactorix.Config.Texts;

/// <summary>Finds texts by their keys.</summary>
public interface ILocalizeService
{
    string Localize(string key);

    /// <summary>Whether the current language has a text of its own for the key.</summary>
    bool HasKey(string key);
}

/// <summary>The texts of the player's language.</summary>
public sealed class ConfigLocalizationService : ILocalizeService
{
    public string Localize(string key) => Localization.Localize(key);

    public bool HasKey(string key) => Localization.instance.HasKey(key);
}
