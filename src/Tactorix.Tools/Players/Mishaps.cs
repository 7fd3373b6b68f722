using Tactorix.Match;
using Tactorix.Meta.Hub.Home;
using Tactorix.Tools.Matches;

namespace Tactorix.Tools.Players;

/// <summary>
/// Spoils a visit now and then: the game or its server is killed at any moment, or the line between them fails for a while. The player
/// starts the game again, plays a match that still runs to its end, and continues with the next routine.
/// </summary>
internal sealed class Mishaps : IDisposable
{
    private const int VisitsForOne = 4, LatestStep = 3000, LongestTrouble = 60; // steps
    private const float LongestMatch = 2 * 60 * 60;

    private readonly ServedGame _game;
    private readonly Random _chance;
    private readonly FaultyLine _line = new();
    private Kind _kind;
    private int _stepsLeft; // 0 while nothing threatens
    private bool _hasStruck;

    public Mishaps(ServedGame game)
    {
        _game = game;
        _chance = new(game.Seed);
        game.Detour = server => HasWeakLine ? _line.LeadTo(server) : server;
        game.Stepped += OnStep;
    }

    private enum Kind
    {
        None,
        GameKilled,
        ServerKilled,
        LineCut,
    }

    /// <summary>It cannot carry a match.</summary>
    public bool HasWeakLine => _kind == Kind.LineCut;

    /// <summary>Decides whether something will happen in the visit that begins now.</summary>
    public void BeginVisit()
    {
        _kind = _chance.Next(VisitsForOne) == 0 ? (Kind)_chance.Next(1, 4) : Kind.None;
        _stepsLeft = _kind == Kind.None ? 0 : (int)Math.Pow(LatestStep, _chance.NextDouble());
    }

    /// <summary>Runs a part of the visit, and returns what was done; or the mishap.</summary>
    public List<string> Survive(Func<IEnumerable<string>> part)
    {
        try
        {
            var deeds = part().ToList();
            if (!_hasStruck)
                return deeds;
        }
        catch (Exception) when (_hasStruck)
        {
            // A routine knows nothing of mishaps. The next start shows whether the game has recovered.
        }
        var kind = _kind;
        _kind = Kind.None;
        _stepsLeft = 0;
        _hasStruck = false;
        _line.Mend();
        _game.Start();
        _game.AllowsErrors = false;
        if (Locator.GetService<IBattleController>()?.IsInMatch() == true)
            PlayOn();
        _game.CheckAgreement();
        return [kind switch { Kind.GameKilled => "GAME KILLED", Kind.ServerKilled => "SERVER KILLED", _ => "LINE CUT" }];
    }

    public void Dispose()
    {
        _game.Stepped -= OnStep;
        _line.Dispose();
    }

    private void OnStep()
    {
        if (_stepsLeft == 0 || --_stepsLeft > 0)
            return;
        if (_hasStruck || _kind == Kind.GameKilled)
        {
            _hasStruck = true;
            throw new OperationCanceledException("The visit ends here");
        }
        _hasStruck = _game.AllowsErrors = true;
        _stepsLeft = _chance.Next(1, LongestTrouble);
        if (_kind == Kind.ServerKilled)
            _game.KillServer();
        else
            _line.Break("", LineFault.Stopped);
    }

    private void PlayOn()
    {
        var player = new ClickingPlayer(_game.Hand, _game.Seed, hasty: false, helped: true);
        _game.Until(IsHome, LongestMatch, frame: 0.2f);

        bool IsHome()
        {
            player.Play();
            return MainWindow.IsInstantiatedAndFocused();
        }
    }
}
