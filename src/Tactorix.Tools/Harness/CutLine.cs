using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Tactorix.Tools.Harness;

/// <summary>
/// A line between the game and its server that can be cut for a while. Unlike <see cref="FaultyLine"/>, it carries matches.
/// </summary>
internal sealed class CutLine : IDisposable
{
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly ConcurrentBag<TcpClient> _ends = [];
    private volatile Uri? _server;
    private volatile bool _isCut;

    public CutLine()
    {
        _listener.Start();
        _ = Task.Run(Listen);
    }

    /// <summary>Returns the address that the game uses in place of the server's.</summary>
    public Uri LeadTo(Uri server)
    {
        _server = server;
        return new($"http://{_listener.LocalEndpoint}/");
    }

    /// <summary>Closes all connections, and each new one at once.</summary>
    public void Cut()
    {
        _isCut = true;
        while (_ends.TryTake(out var end))
            end.Close();
    }

    public void Mend() => _isCut = false;

    public void Dispose()
    {
        _listener.Stop();
        Cut();
    }

    private static async Task Carry(TcpClient from, TcpClient to)
    {
        try
        {
            await from.GetStream().CopyToAsync(to.GetStream());
        }
        catch (Exception e) when (e is IOException or ObjectDisposedException or InvalidOperationException)
        {
            // One end is closed, and so is the other.
        }
        from.Close();
        to.Close();
    }

    private async Task Listen()
    {
        try
        {
            while (true)
                _ = Connect(await _listener.AcceptTcpClientAsync());
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // The test is over.
        }
    }

    private async Task Connect(TcpClient game)
    {
        var server = new TcpClient();
        _ends.Add(game);
        _ends.Add(server);
        try
        {
            if (!_isCut)
                await server.ConnectAsync(_server!.Host, _server.Port);
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // The server has been killed.
        }
        if (_isCut || !server.Connected)
        {
            game.Close();
            server.Close();
            return;
        }
        await Task.WhenAll(Carry(game, server), Carry(server, game));
    }
}
