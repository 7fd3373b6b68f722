using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Tactorix.Tools.Harness;

internal enum LineFault
{
    /// <summary>From this call on the server is gone.</summary>
    Stopped,

    /// <summary>This call gets an error.</summary>
    Refused,

    /// <summary>This call gets "too many requests", which the client doesn't report to the caller.</summary>
    Ignored,

    /// <summary>This call gets "your version belongs on the stage server".</summary>
    Staged,
}

/// <summary>A proxy between the game and its server that records the calls and can make one of them fail. It carries no matches.</summary>
internal sealed class FaultyLine : IDisposable
{
    private readonly HttpListener _listener = new();
    private readonly HttpClient _client = new(new SocketsHttpHandler { UseProxy = false });
    private readonly Uri _address;
    private volatile Uri? _server;
    private volatile Failure? _failure;

    public FaultyLine()
    {
        using (var free = new TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            _address = new($"http://{free.LocalEndpoint}/");
        }
        _listener.Prefixes.Add(_address.AbsoluteUri);
        _listener.Start();
        _ = Task.Run(Listen);
    }

    /// <summary>The paths that were asked for, in order.</summary>
    public ConcurrentQueue<string> Calls { get; } = new();

    /// <summary>Whether the call that is to fail has come.</summary>
    public bool HasFailed => _failure is { HasCome: true };

    /// <summary>Returns the address that the game uses in place of the server's.</summary>
    public Uri LeadTo(Uri server)
    {
        _server = server;
        return _address;
    }

    /// <param name="call">A part of its path.</param>
    public void Break(string call, LineFault fault) => _failure = new(call, fault);

    public void Mend() => _failure = null;

    public void Dispose()
    {
        _listener.Close();
        _client.Dispose();
    }

    private async Task Listen()
    {
        while (_listener.IsListening)
        {
            var call = await _listener.GetContextAsync();
            _ = Task.Run(() => Answer(call));
        }
    }

    private async Task Answer(HttpListenerContext call)
    {
        var (path, failure) = (call.Request.Url!.AbsolutePath, _failure);
        Calls.Enqueue(path);
        var isMeant = failure != null && path.Contains(failure.Call, StringComparison.Ordinal);
        if (isMeant)
            failure!.HasCome = true;
        if (failure is { Fault: LineFault.Stopped, HasCome: true })
        {
            call.Response.StatusCode = (int)HttpStatusCode.BadGateway;
            call.Response.Close();
        }
        else if (isMeant)
        {
            var code = failure!.Fault switch { LineFault.Ignored => 429, LineFault.Staged => 107, _ => 500 };
            call.Response.Close(
                Encoding.UTF8.GetBytes($$$"""{"error":{"code":{{{code}}},"message":"","title":"Refused"}}"""), willBlock: true);
        }
        else
        {
            try
            {
                await Forward(call);
            }
            catch (HttpRequestException)
            {
                call.Response.StatusCode = (int)HttpStatusCode.BadGateway; // the server has been killed
                call.Response.Close();
            }
        }
    }

    private async Task Forward(HttpListenerContext call)
    {
        using var body = new MemoryStream();
        await call.Request.InputStream.CopyToAsync(body);
        using var request = new HttpRequestMessage(new(call.Request.HttpMethod), new Uri(_server!, call.Request.RawUrl))
        {
            Content = new ByteArrayContent(body.ToArray()),
        };
        foreach (var name in call.Request.Headers.AllKeys.OfType<string>())
            _ = request.Headers.TryAddWithoutValidation(name, call.Request.Headers[name])
                || request.Content.Headers.TryAddWithoutValidation(name, call.Request.Headers[name]);
        using var answer = await _client.SendAsync(request);
        call.Response.StatusCode = (int)answer.StatusCode;
        foreach (var (name, values) in answer.Headers.Concat(answer.Content.Headers)
            .Where(header => header.Key is not ("Content-Length" or "Transfer-Encoding")))
            call.Response.Headers[name] = string.Join(',', values);
        call.Response.Close(await answer.Content.ReadAsByteArrayAsync(), willBlock: true);
    }

    private sealed record Failure(string Call, LineFault Fault)
    {
        public volatile bool HasCome;
    }
}
