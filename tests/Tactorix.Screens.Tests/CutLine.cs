using System.Net;
using System.Net.Sockets;

namespace Tactorix.Screens.Tests;

/// <summary>Carries everything between a game and its server, matches too, until it is cut.</summary>
internal sealed class CutLine : IDisposable
{
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly List<TcpClient> _ends = [];
    private Uri? _server;
    private bool _isCut;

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

    /// <summary>Ends all connections. No new one lasts until <see cref="Mend"/>.</summary>
    public void Cut()
    {
        lock (_ends)
        {
            _isCut = true;
            _ends.ForEach(end => end.Close());
            _ends.Clear();
        }
    }

    public void Mend()
    {
        lock (_ends)
            _isCut = false;
    }

    public void Dispose()
    {
        Cut();
        _listener.Dispose();
    }

    private async Task Listen()
    {
        while (true)
        {
            var game = await _listener.AcceptTcpClientAsync();
            var server = new TcpClient();
            lock (_ends)
            {
                if (_isCut)
                {
                    game.Close();
                    continue;
                }
                _ends.AddRange([game, server]);
            }
            _ = Carry(game, server);
        }
    }

    private async Task Carry(TcpClient game, TcpClient server)
    {
        try
        {
            await server.ConnectAsync(_server!.Host, _server.Port);
            game.NoDelay = server.NoDelay = true;
            await Task.WhenAny(game.GetStream().CopyToAsync(server.GetStream()), server.GetStream().CopyToAsync(game.GetStream()));
        }
        catch (Exception error) when (error is IOException or SocketException or ObjectDisposedException or InvalidOperationException)
        {
            // Cut, or one side has gone.
        }
        game.Close();
        server.Close();
    }
}
