using System.Security.Cryptography;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.HttpOverrides;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Tactorix.Server.Content;
using Tactorix.Server.Http;
using Tactorix.Server.Leagues;
using Tactorix.Server.Logins;
using Tactorix.Server.Matches;
using Tactorix.Server.Profiles;
using Tactorix.Server.Rewards;
using Tactorix.Server.Shop;
using Tactorix.Server.Sinks;
using Tactorix.Server.Storage;
using Tactorix.Server.Summons;
using Tactorix.Server.Updates;

namespace Tactorix.Server;

/// <summary>The whole backend of the game's clients in one program.</summary>
public sealed class GameServer : IAsyncDisposable
{
    private const string AnyPort = "http://127.0.0.1:0";
    private const int Unread = 64 << 10; // bytes that a connection may buffer before a call reads them

    private readonly ServerOptions _options;
    private readonly DataFolder _folder;
    private readonly LiveContent _content;
    private readonly Store _store;
    private readonly EventFiles _events;
    private readonly Router _router;
    private readonly MatchHall _matches;
    private readonly Backups _backups;
    private readonly Handover? _handover;
    private readonly TaskCompletionSource _replaced = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private WebApplication? _web;
    private bool _isDisposed;

    private GameServer(ServerOptions options, DataFolder folder)
    {
        _options = options;
        _folder = folder;
        _store = new(options.DataFolder, flushes: options.Time is not SteppedClock); // a scripted game has no power cuts
        _content = new(options.ContentFolder);
        var time = new SteadyClock(options.Time, _store);
        var sessions = new Sessions(_store, options.Time);
        var bonuses = new DailyBonuses(_store, _content, time);
        var operators = new OperatorFile(options.DataFolder, _content);
        operators.CreateIfMissing();
        if (options.Urls.Length > 0)
            _ = operators.Now; // logs what is wrong with it while the operator watches the start; a game should not wait for that
        _events = new(options.DataFolder, time);
        _router = new(options, sessions, time, operators, id => _matches!.IsPlaying(id));
        _backups = new(_store, options);
        new LoginCalls(_store, sessions, new(options, _content, time), bonuses, operators, time).AddTo(_router);
        new ProfileCalls(_store, _content, time, new(_store, _content, time), operators).AddTo(_router);
        new UpdateCalls(_store, _content, options, time).AddTo(_router);
        new ServerRewards(_store, operators, options.Time).AddTo(_router); // operators go by the machine's date
        new ExchangeCodes(_store, operators, options.Time).AddTo(_router);
        bonuses.AddTo(_router);
        new RankingCalls(_store, _content, time).AddTo(_router);
        new SummonCalls(_store, _content, new(options.Seed ?? RandomNumberGenerator.GetInt32(int.MaxValue))).AddTo(_router);
        new PaymentCalls(_store, _content, time).AddTo(_router);
        new EmailCalls(_store, sessions, new(options, _content, time), time).AddTo(_router);
        new TicketCalls(_store, time).AddTo(_router);
        new EventCalls(_events).AddTo(_router);
        QuietCalls.AddTo(_router);
        var results = new MatchResults(_store, _content, time);
        _matches = new(options, _store, _content, results);
        new MatchCalls(_store, sessions, _matches, results, options).AddTo(_router);
        new ContentCalls(_content, _matches, _store).AddTo(_router);
        if (options.Urls.Length == 0 && options.Time is not SteppedClock) // others serve more than the games of this machine, or a script
            _handover = new(options.DataFolder, HandOver);
    }

    /// <summary>With scheme and port, and a "/" at its end.</summary>
    public Uri Address { get; private set; } = null!;

    /// <summary>Completes when the next server waits for this one's end.</summary>
    internal Task Replaced => _replaced.Task;

    internal IEnumerable<string> Calls => _router.Paths;

    /// <summary>Returns once the server listens.</summary>
    /// <exception cref="FolderInUseException">Another server runs on the same data.</exception>
    public static async Task<GameServer> StartAsync(ServerOptions options)
    {
        var folder = DataFolder.Take(options.DataFolder);
        GameServer? server = null;
        try
        {
            server = new(options, folder);
            await server._matches.Resume();
            await server.Listen();
            return server;
        }
        catch
        {
            if (server != null)
                await server.DisposeAsync();
            folder.Dispose();
            throw;
        }
    }

    /// <summary>Stops all running work, and closes the store.</summary>
    public async ValueTask DisposeAsync()
    {
        if (Interlocked.Exchange(ref _isDisposed, true))
            return;
        _handover?.Dispose();
        _folder.Close();
        await _matches.DisposeAsync();
        if (_web != null)
        {
            await _web.StopAsync(new CancellationTokenSource(TimeSpan.FromSeconds(5)).Token);
            await _web.DisposeAsync();
        }
        await _backups.DisposeAsync();
        await _store.DisposeAsync();
        DataFolder.EvenOnAFullDisk(_events.Dispose);
        _folder.Dispose();
    }

    /// <summary>Whether a game of this machine uses the server, or a match runs to which somebody may return.</summary>
    private bool IsNeeded => GamesLock.IsHeld(_options.DataFolder)
        || (_matches.IsAwaited && _options.Time is not SteppedClock); // that stands still without its game

    /// <summary>Lets new games wait for the next server. Returns false if this one is still needed.</summary>
    internal bool TryRetire()
    {
        lock (_replaced)
        {
            if (Replaced.IsCompleted)
                return true;
            if (IsNeeded)
                return false;
            _folder.Close();
            if (!IsNeeded)
                return true;
            Publish(); // a game has come meanwhile, and may have read the address
            return false;
        }
    }

    /// <inheritdoc cref="MatchHall.Settle"/>
    internal Traffic AwaitMatches() => _matches.Settle();

    private async Task Listen()
    {
        try
        {
            await Listen(_options.Urls.Length > 0 ? _options.Urls : _folder.LastAddress ?? AnyPort);
        }
        catch (IOException) when (_options.Urls.Length == 0 && _folder.LastAddress != null)
        {
            await _web!.DisposeAsync();
            await Listen(AnyPort); // the port of the last start is in use
        }
        Publish();
    }

    private void Publish() => _folder.Open(Address, isReplaceable: _handover is { IsPossible: true });

    /// <summary>A match that somebody plays is not interrupted. All else goes on with the next server, and games hardly notice.</summary>
    private void HandOver()
    {
        lock (_replaced)
        {
            if (_matches.IsAttended)
                return;
            _folder.Close();
            _replaced.TrySetResult();
        }
    }

    private async Task Listen(string urls)
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore()
            .UseUrls(urls)
            .ConfigureKestrel(ConfigureLimits)
            .UseSockets(sockets => sockets.MaxReadBufferSize = Unread);
        if (urls.Contains("https://", StringComparison.OrdinalIgnoreCase))
        {
            var (certificate, chain) = Certificates.Load(_options);
            builder.WebHost.UseKestrelHttpsConfiguration().ConfigureKestrel(kestrel => kestrel.ConfigureHttpsDefaults(https =>
            {
                https.ServerCertificate = certificate;
                https.ServerCertificateChain = chain;
            }));
        }
        builder.Services.Configure<HostOptions>(host => host.ShutdownTimeout = TimeSpan.FromSeconds(5));
        _web = builder.Build();
        // They come from a proxy on this machine.
        _web.UseForwardedHeaders(new() { ForwardedHeaders = ForwardedHeaders.XForwardedFor | ForwardedHeaders.XForwardedProto });
        _web.UseWebSockets(new()
        {
            KeepAliveInterval = TimeSpan.FromSeconds(15),
            KeepAliveTimeout = _options.Time is SteppedClock ? Timeout.InfiniteTimeSpan : TimeSpan.FromSeconds(20),
        });
        _web.Run(_router.Handle);
        await _web.StartAsync();
        var address = _web.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First();
        Address = new(address.Replace("://0.0.0.0:", "://127.0.0.1:", StringComparison.Ordinal)
            .Replace("://[::]:", "://127.0.0.1:", StringComparison.Ordinal) + "/");
    }

    private static void ConfigureLimits(KestrelServerOptions kestrel)
    {
        kestrel.AddServerHeader = false;
        kestrel.Limits.MaxRequestBodySize = null; // each call has its own limit and its own error response
        kestrel.Limits.MaxRequestBufferSize = Unread;
        kestrel.Limits.MaxRequestHeadersTotalSize = 16 * 1024;
    }
}
