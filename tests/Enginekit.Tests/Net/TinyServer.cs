/*
 * Gives the same answer to one connection after another, on a background task that the constructor
 * starts. Port 0 lets the system choose a free port, which Url reads back. Asked is stored before
 * the answer goes out, so a client that has its answer can look at it.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Enginekit.Tests.Net;

/// <summary>Answers each connection on 127.0.0.1 with a fixed text and keeps what it was asked, byte for byte.</summary>
public sealed class TinyServer : IDisposable
{
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly string _answer;

    public TinyServer(string answer)
    {
        // Folding to \n first keeps text that already has \r\n from getting a second \r.
        _answer = answer.Replace("\r\n", "\n").Replace("\n", "\r\n");
        _listener.Start();
        _ = Task.Run(Serve);
    }

    public string Url => $"http://127.0.0.1:{((IPEndPoint)_listener.LocalEndpoint).Port}/";
    public string Asked { get; private set; } = "";

    public void Dispose() => _listener.Dispose();

    private async Task Serve()
    {
        var buffer = new byte[64 * 1024];
        while (true)
        {
            using var client = await _listener.AcceptTcpClientAsync();
            var stream = client.GetStream();
            Asked = Encoding.Latin1.GetString(buffer, 0, await stream.ReadAsync(buffer));
            // The body may arrive after the headers, so reading goes on until its four bytes,
            // "body", are there.
            while (Asked.Contains("Content-Length: 4") && !Asked.EndsWith("body"))
                Asked += Encoding.Latin1.GetString(buffer, 0, await stream.ReadAsync(buffer));
            await stream.WriteAsync(Encoding.Latin1.GetBytes(_answer));
        }
    }
}
