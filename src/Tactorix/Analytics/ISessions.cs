namespace Tactorix.Analytics;

/// <summary>The sessions by which the analytics service counts play time.</summary>
public interface ISessions
{
    string CurrentSessionId { get; }
}
