namespace Tactorix.Config.Texts;

/// <summary>A language as the server lists it.</summary>
public interface ILanguage
{
    int Id { get; }

    /// <summary>"en" and so on.</summary>
    string ShortName { get; }

    bool IsEnabled { get; }
}

/// <inheritdoc cref="ILanguage"/>
/// <remarks>Not used yet. For a choice of languages that comes from the server.</remarks>
public sealed record LanguageRecord(int Id, string ShortName, bool IsEnabled) : ILanguage;
