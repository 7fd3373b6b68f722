namespace Tactorix.Config.Texts;

// TODO: a beginning: texts are not loaded yet.

/// <summary>The texts of the current language, by keys that begin with "#".</summary>
public static partial class Localization
{
    private static readonly Dictionary<string, string> Texts = [];

    /// <summary>The key itself when it has no text.</summary>
    public static string Localize(string key) => Texts.GetValueOrDefault(key, key);
}
