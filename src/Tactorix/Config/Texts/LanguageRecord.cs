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
public sealed record LanguageRecord(int Id, string ShortName, bool IsEnabled) : ILanguage;
