using Tactorix.Content.Reporting;

namespace Tactorix.Content.Tables;

/// <summary>No rows can be derived from a source. Without a place the reason has been reported already.</summary>
public sealed class SourceException : Exception
{
    public SourceException()
    {
    }

    public SourceException(Place place, string message)
        : base(message) => Place = place;

    public Place? Place { get; }
}
