/*
 * Keeps the scheduled notifications in a list and rewrites the whole file with that list after
 * each change, so Schedule and CancelAll both end in Write.
 */
using System.Text.Json;

namespace Enginekit;

/// <summary>Writes the schedule to "notifications.json", where one can read what a phone would show.</summary>
internal sealed class LocalNotifications : INotifications
{
    private static readonly JsonSerializerOptions Readable = new() { WriteIndented = true };
    private readonly List<DeviceNotification> _schedule = [];

    public int Badge { get; set; }

    public void Initialize()
    {
    }

    public void Schedule(DeviceNotification notification)
    {
        _schedule.Add(notification);
        Write();
    }

    public void CancelAll()
    {
        // With nothing scheduled there is nothing to change, and the file isn't written.
        if (_schedule.Count == 0)
            return;
        _schedule.Clear();
        Write();
    }

    private void Write() => KeptFile.Write("notifications.json", JsonSerializer.Serialize(_schedule, Readable));
}
