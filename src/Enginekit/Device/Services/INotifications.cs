namespace Enginekit;

/// <summary>A message that the device shows at a time of its own clock, also while the game is closed.</summary>
public sealed record DeviceNotification(int Id, DateTime LocalTime, string Title, string Text)
{
    public TimeSpan RepeatEvery { get; init; }
    public IReadOnlyDictionary<string, string> UserData { get; init; } = new Dictionary<string, string>();
    public string Profile { get; init; } = "";
    public int Badge { get; init; }
}

public interface INotifications
{
    /// <summary>The number on the game's icon.</summary>
    int Badge { get; set; }

    void Initialize();
    void Schedule(DeviceNotification notification);
    void CancelAll();
}
