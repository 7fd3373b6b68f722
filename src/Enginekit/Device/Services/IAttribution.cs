using System.Security.Cryptography;
using System.Text;

namespace Enginekit;

/// <summary>Finds out which advertisement brought the player.</summary>
public interface IAttribution
{
    /// <summary>The installation's id with the service; empty before the start.</summary>
    string Id { get; }

    void Configure(string developerKey, string applicationId, string userId, IAttributionListener listener);
    void Start();
    void Send(string name, IReadOnlyDictionary<string, string> parameters);
}

/// <summary>One of the first two is called after each start.</summary>
public interface IAttributionListener
{
    void OnConversionData(string json);
    void OnConversionDataFailed(string error);
    void OnAppOpenAttribution(string json);
    void OnAppOpenAttributionFailed(string error);
}

/// <summary>Outside services that count events, by their names.</summary>
public interface IEventSink
{
    void Send(string service, string name, IReadOnlyDictionary<string, object> parameters);
}

public interface ICrashReports
{
    void Report(string title, string text);
}

/// <summary>Writes to the log what would go out.</summary>
internal sealed class LoggedAttribution : IAttribution
{
    private IAttributionListener? _listener;

    public string Id { get; private set; } = "";

    public void Configure(string developerKey, string applicationId, string userId, IAttributionListener listener) => _listener = listener;

    public void Start()
    {
        // The device's own id is a secret, this one is logged.
        Id = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Device.UniqueId)))[..32];
        DeviceServices.Later(() => _listener?.OnConversionDataFailed("no conversion data")); // the game waits for a response
    }

    public void Send(string name, IReadOnlyDictionary<string, string> parameters) =>
        Log.Info($"Attribution: {name} {string.Join(", ", parameters.Select(p => $"{p.Key}={p.Value}"))}");
}

internal sealed class LoggedEvents : IEventSink
{
    public void Send(string service, string name, IReadOnlyDictionary<string, object> parameters) =>
        Log.Info($"{service}: {name} {string.Join(", ", parameters.Select(p => $"{p.Key}={p.Value}"))}");
}

internal sealed class LoggedCrashReports : ICrashReports
{
    public void Report(string title, string text) => Log.Info($"Crash report: {title}: {text}");
}
