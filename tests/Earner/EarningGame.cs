using Enginekit.Platform.Headless;
using Tactorix.Economy.Rewards;
using Tactorix.Foundation.Async;
using Tactorix.Foundation.Services;
using Tactorix.Net;
using Tactorix.Startup;

namespace Earner;

/// <summary>
/// A program to be killed: the game's own login, requests, batches and outbox, without tables and screens so that it starts fast. It
/// earns items that each have a name of their own, and prints a line for every step.
/// </summary>
/// <remarks>
/// Each line of its input is the server's address, and lets it earn some more. When the input ends, it prints the profile's items.
/// </remarks>
public sealed class EarningGame(string life, TextWriter report) : INetworkErrorWindow
{
    public const int ItemsPerLine = 12;

    // How its lines begin.
    public const string Sent = "sent ";
    public const string Confirmed = "confirmed ";
    public const string Failed = "failed ";
    public const string Holds = "holds ";

    private volatile Uri? _server;
    private volatile bool _isOver;
    private volatile int _wanted;
    private volatile int _earned;
    private int _lastTries = 3;

    public bool IsShown { get; private set; }

    /// <param name="args">Its data folder, and a word that no earlier start has had.</param>
    public static void Main(string[] args)
    {
        var game = new EarningGame(args[1], Console.Out);
        Console.SetOut(TextWriter.Null); // the game has much to log
        new Thread(game.Listen) { IsBackground = true }.Start();
        Engine.Start(new HeadlessHost(), new() { DataFolder = args[0] });
        new SceneItem("Main").Add<Initializer>();
        Locator.Register<INetworkErrorWindow>(game);
        game.Play();
    }

    public void ShowError(MvlError error)
    {
        IsShown = true;
        report.WriteLine(Failed + (int)error.errorType);
        if (_isOver && --_lastTries == 0)
            Environment.Exit(1); // else it would outlive a test that was ended
    }

    private void Listen()
    {
        while (Console.ReadLine() is { } address)
        {
            _server = new(address);
            _wanted = _earned + ItemsPerLine;
        }
        _isOver = true;
    }

    private void Play()
    {
        Until(() => _server != null);
        Start();
        while (!_isOver)
        {
            if (IsShown)
                Start();
            else if (_earned < _wanted)
                Earn($"{life}_{++_earned}");
            Step();
        }
        Until(() => IsShown || !ProfileHandler.Instance.HasPendingUpdates);
        Start();
        report.WriteLine(Holds + ProfileHandler.Instance.GetSaveBit("ItemBit"));
    }

    /// <summary>As a player does it: again and again, until the profile is there.</summary>
    private void Start()
    {
        for (var isLoaded = false; !isLoaded;)
        {
            report.WriteLine("starts");
            IsShown = false;
            Locator.Register<IServerState>(ServerStateController.Of(_server!));
            MvlClient.instance.Reset();
            LoginHelper.AutoChoseLogin(() => SignIn(() => isLoaded = true));
            Until(() => isLoaded || IsShown);
        }
        _wanted = _earned + ItemsPerLine; // those from before an error are not reported any more
    }

    private void SignIn(Action onLoaded)
    {
        MvlClient.instance.Init(empty: false);
        ProfileHandler.Instance.GetParentProfile((profileId, sessionId) =>
        {
            report.WriteLine("has signed in");
            MvlClient.instance.SetSession(profileId, sessionId);
            ProfileHandler.Instance.LoadProfile(onLoaded);
        });
    }

    /// <summary>Without a synchronised value: that would put right what has counted twice.</summary>
    private void Earn(string item)
    {
        var action = ProfileHandler.Instance.InitAction(UpdateActionType.BuyInternalLot);
        ProfileHandler.Instance.AddReward(action, new() { type = RewardType.item, id = item, quantity = 1 });
        action.AddSendCallback(() => report.WriteLine(Sent + item));
        action.AddCompleteCallback(() => report.WriteLine(Confirmed + item));
        ProfileHandler.Instance.FinishAction(action);
    }

    private static void Until(Func<bool> condition)
    {
        while (!condition())
            Step();
    }

    private static void Step()
    {
        Engine.Step(1 / 60f);
        Task.Delay(2).Wait(); // there is no screen to wait for
    }
}
