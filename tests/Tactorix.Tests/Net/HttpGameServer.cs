/*
 * Listens on a loopback port so that tests can use real HTTP. The constructor starts Serve in the
 * background, which takes one request at a time, records it, calls the test's function and sends
 * the result. A function that blocks therefore holds up later requests too. Dispose closes the
 * listener, and that ends the loop.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Tactorix.Tests.Net;

/// <summary>A small game server on 127.0.0.1 that records requests, and sends the test's responses.</summary>
internal sealed class HttpGameServer : IDisposable
{
    private readonly HttpListener _listener = new();
    private readonly Func<Request, Answer> _answer;
    private readonly List<Request> _asked = [];

    /// <param name="answer">Runs on a thread of the server.</param>
    public HttpGameServer(Func<Request, Answer> answer, Uri? address = null)
    {
        _answer = answer;
        Address = address ?? FreeAddress();
        _listener.Prefixes.Add(Address.AbsoluteUri);
        _listener.Start();
        _ = Task.Run(Serve);
    }

    public Uri Address { get; }

    public IReadOnlyList<Request> Asked
    {
        // A copy made under the lock, since Serve adds from another thread while a test reads.
        get
        {
            lock (_asked)
                return [.. _asked];
        }
    }

    public void Dispose() => _listener.Close();

    private static Uri FreeAddress()
    {
        // Port 0 lets the system pick a free port. The probe is closed on return, so that the
        // listener can bind to it.
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return new($"http://127.0.0.1:{((IPEndPoint)probe.LocalEndpoint).Port}/");
    }

    private async Task Serve()
    {
        while (true)
        {
            var context = await _listener.GetContextAsync();
            using var reader = new StreamReader(context.Request.InputStream, Encoding.UTF8);
            var request = new Request(
                context.Request.Url!.AbsolutePath, await reader.ReadToEndAsync(),
                context.Request.Headers.AllKeys.ToDictionary(
                    name => name!, name => context.Request.Headers[name]!, StringComparer.OrdinalIgnoreCase));
            // Recorded before the answer is made, so the function can count its own request in
            // Asked.
            lock (_asked)
                _asked.Add(request);
            var answer = _answer(request);
            try
            {
                context.Response.StatusCode = answer.Status;
                context.Response.AddHeader("X-SERVERTIME", answer.Time);
                await context.Response.OutputStream.WriteAsync(Encoding.UTF8.GetBytes(answer.Body));
                context.Response.Close();
            }
            catch (HttpListenerException)
            {
                // The game was killed meanwhile.
            }
        }
    }

    public sealed record Request(string Path, string Body, IReadOnlyDictionary<string, string> Headers);

    public sealed record Answer(string Body, int Status = 200, string Time = "2026-03-04T05:06:07.0000000");
}
