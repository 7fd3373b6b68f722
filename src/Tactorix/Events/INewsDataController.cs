namespace Tactorix.Events;

/// <summary>The news, as far as the rest of the live events deals with them.</summary>
public interface INewsDataController
{
    /// <summary>Fetches the articles anew if that is due.</summary>
    void TryToUpdateData();

    /// <summary>Whether an article wants to open by itself.</summary>
    bool HasNewsToPush { get; }

    /// <summary>The id of the newest article that may open by itself.</summary>
    int GetNewestPushable();

    bool HasAnyPimps();
}
