using System.Diagnostics;
using System.Text;

namespace Enginekit;

/// <summary>
/// One HTTP request, or the reading of a local file by its "file:" address. It runs on other threads, but its properties only
/// change between two frames. A routine can yield it. It has no timeout by default: the caller can <see cref="Dispose"/> it,
/// which ends it with an error.
/// </summary>
public sealed class WebRequest(string method, string url) : IDisposable, IAwaited
{
    private static readonly List<WebRequest> Running = [];
    private static readonly Dictionary<string, string> NoHeaders = new(StringComparer.OrdinalIgnoreCase);

    private static HttpClient _client = NewClient();

    private readonly List<(string Name, string Value)> _headers = [];
    private readonly CancellationTokenSource _stop = new();
    private Task<WebAnswer>? _work;
    private WebAnswer _answer = new(0, "", [], NoHeaders);
    private long _downloaded;
    private ulong _shownDownloaded;
    private volatile bool _isDisposed;

    /// <summary>Ends it with an error when the other side is silent for so long; by default never.</summary>
    public TimeSpan Patience { get; set; } = Timeout.InfiniteTimeSpan;

    public byte[]? Body { get; set; }

    /// <summary>
    /// Writes the response's body to this file, instead of to <see cref="Bytes"/>. Responses of 400 and more write nothing.
    /// </summary>
    public string? DownloadToFile { get; set; }

    public bool IsDone { get; private set; }

    /// <summary>The HTTP status, or 0 if there was no response.</summary>
    public int Status => _answer.Status;

    /// <summary>Empty on success, never empty after a failure or a status of 400 and more.</summary>
    public string Error => _answer.Error;

    /// <summary>Whether it has failed because the other side's certificate is invalid or not trusted.</summary>
    public bool HasBadCertificate => Error.StartsWith(WebErrors.BadCertificate, StringComparison.Ordinal);

    public byte[] Bytes => _answer.Bytes;
    public string Text => Encoding.UTF8.GetString(_answer.Bytes);
    public ulong DownloadedBytes => _shownDownloaded;

    /// <summary>Names without regard to case.</summary>
    public IReadOnlyDictionary<string, string> ResponseHeaders => _answer.Headers;

    /// <summary>Whether any request is still waiting for its response: for tools whose frames take no time.</summary>
    internal static bool IsAnyUnderway => Running.Exists(static request => !request._work!.IsCompleted);

    /// <summary>Also while a response waits for the next frame.</summary>
    internal static bool IsAnyOpen => Running.Count > 0;

    /// <summary>Lets later requests open new connections: after a change of the network the kept ones are silent.</summary>
    public static void ForgetConnections() => _client = NewClient();

    /// <summary>Sent exactly as given.</summary>
    public void SetHeader(string name, string value)
    {
        _headers.RemoveAll(h => h.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
        _headers.Add((name, value));
    }

    public void Send()
    {
        if (_work != null)
            throw new InvalidOperationException($"This request has been sent already: {url}");
        Running.Add(this);
        _work = Task.Run(Work);
    }

    /// <summary>Waits here until it is done, and holds up the frame: for tools.</summary>
    public void Finish()
    {
        _answer = (_work ?? throw new InvalidOperationException($"This request has not been sent: {url}")).Result;
        IsDone = true;
    }

    public void Dispose()
    {
        _isDisposed = true;
        _stop.Cancel();
    }

    /// <summary>Blocks until no request is underway, or the time is over.</summary>
    internal static void AwaitAll(TimeSpan patience)
    {
        if (IsAnyUnderway)
            Task.WhenAll(Running.Select(request => request._work!)).Wait(patience);
    }

    /// <summary>Publishes the progress of the background threads to the main thread. Called each frame.</summary>
    internal static void Publish()
    {
        for (var i = Running.Count - 1; i >= 0; i--)
        {
            var request = Running[i];
            request._shownDownloaded = (ulong)Interlocked.Read(ref request._downloaded);
            if (!request._work!.IsCompleted)
                continue;
            request._answer = request._work.Result;
            request.IsDone = true;
            Running.RemoveAt(i);
        }
    }

    internal static void Reset()
    {
        foreach (var request in Running)
            request.Dispose();
        Running.Clear();
    }

    private async Task<WebAnswer> Work()
    {
        var clock = Stopwatch.StartNew();
        try
        {
            if (new Uri(url) is { IsFile: true } local)
            {
                await using var file = File.OpenRead(local.LocalPath);
                return new(200, "", await Receive(file, DownloadToFile), NoHeaders);
            }
            using var message = Message();
            _stop.CancelAfter(Patience);
            using var response = await _client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, _stop.Token);
            var status = (int)response.StatusCode;
            var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
            foreach (var (name, values) in response.Headers.Concat(response.Content.Headers))
                headers[name] = string.Join(", ", values);
            await using var body = await response.Content.ReadAsStreamAsync(_stop.Token);
            var bytes = await Receive(body, status < 400 ? DownloadToFile : null);
            return new(status, status < 400 ? "" : $"{status} {response.ReasonPhrase}".TrimEnd(), bytes, headers);
        }
        catch (Exception e)
        {
            var error = e is OperationCanceledException && !_isDisposed ? new TimeoutException() : e;
            return new(0, WebErrors.Describe(error, url, clock.ElapsedMilliseconds), [], NoHeaders);
        }
        finally
        {
            _stop.CancelAfter(Timeout.InfiniteTimeSpan);
        }
    }

    private static HttpClient NewClient() =>
        new(new SocketsHttpHandler { PooledConnectionLifetime = TimeSpan.FromMinutes(5) }) { Timeout = Timeout.InfiniteTimeSpan };

    private HttpRequestMessage Message()
    {
        var message = new HttpRequestMessage(new(method), url) { Content = Body == null ? null : new ByteArrayContent(Body) };
        foreach (var (name, value) in _headers)
        {
            if (message.Headers.TryAddWithoutValidation(name, value))
                continue;
            message.Content ??= new ByteArrayContent([]); // a header about the body needs one, be it empty
            message.Content.Headers.Remove(name);
            message.Content.Headers.TryAddWithoutValidation(name, value);
        }
        return message;
    }

    private async Task<byte[]> Receive(Stream body, string? file)
    {
        await using Stream target = file == null ? new MemoryStream() : File.Create(file);
        var buffer = new byte[64 * 1024];
        int read;
        while ((read = await body.ReadAsync(buffer, _stop.Token)) > 0)
        {
            _stop.CancelAfter(Patience);
            await target.WriteAsync(buffer.AsMemory(0, read), _stop.Token);
            Interlocked.Add(ref _downloaded, read);
        }
        return target is MemoryStream memory ? memory.ToArray() : [];
    }

    private sealed record WebAnswer(int Status, string Error, byte[] Bytes, IReadOnlyDictionary<string, string> Headers);
}
