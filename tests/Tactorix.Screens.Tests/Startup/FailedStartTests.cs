/*
 * Breaks the start of the game at one request after another and checks that the error window
 * appears and that the next attempt reaches the hub. The game's traffic is led through a
 * FaultyLine, which fails a chosen call and records the calls it sees. A test sets a fault with
 * Break, waits with UntilError until the start has stopped, and lets Retry mend the line and start
 * again. _game.Starts counts completed starts, so a count taken beforehand shows whether one got
 * through.
 */
using Tactorix.Startup;
using Tactorix.Ui.Framework.Windows.Dialogs;
using static Tactorix.Tools.Tours.StartShortcuts;

namespace Tactorix.Screens.Tests.Startup;

/// <summary>Whatever fails while the game loads, the player sees an error, and the next attempt reaches the hub.</summary>
public sealed class FailedStartTests : IDisposable
{
    /// <summary>In the order in which they come.</summary>
    private static readonly string[] Needed =
        ["profile/nop", "profile/ping", "get_parent_profile_id", "profile/load", "get_config_hashes", "get_assets", "get_season_stats"];

    /// <summary>The game can do without these, as long as the server is there.</summary>
    private static readonly string[] Optional = ["/sping", "get_languages", "get_rewards", "get_active_match"];

    private readonly FaultyLine _line = new();
    private readonly ServedGame _game;

    public FailedStartTests() => _game = new() { Detour = _line.LeadTo };

    /// <summary>
    /// The game goes first, as its traffic runs through the line.
    /// </summary>
    public void Dispose()
    {
        _game.Dispose();
        _line.Dispose();
    }

    [Theory]
    [InlineData(nameof(LineFault.Stopped))]
    [InlineData(nameof(LineFault.Refused))]
    public void A_start_recovers_from_a_failure_of_any_request(string fault)
    {
        _game.Launch();
        foreach (var download in (string[])["/configs_msgpack/", "/packages/"]) // only a first start has these
        {
            _line.Break(download, Enum.Parse<LineFault>(fault));
            // In the first round the launched game runs into the fault by itself. In the second,
            // the window left by the first is used to go on, now with the later download broken.
            if (NetworkErrorWindow.IsInstantiatedAndShown())
                PressStartAgain();
            UntilError(download);
        }
        Retry();

        foreach (var call in Needed.Concat(Optional))
        {
            _line.Break(call, Enum.Parse<LineFault>(fault));
            // Taken before the restart, so that a start which gets through in spite of the fault
            // can be told from one that stops.
            var starts = _game.Starts;
            XmlHelpersInitializer.instance.RestartGame(reload: true);
            if (Optional.Contains(call))
                _game.Until(
                    () => _line.HasFailed && (_game.Starts > starts || NetworkErrorWindow.IsInstantiatedAndShown()),
                    frame: 0.1f, what: call);
            else
                UntilError(call);
            if (NetworkErrorWindow.IsInstantiatedAndShown())
                Retry();
        }
    }

    [Fact]
    public void A_call_that_is_never_answered_ends_in_the_error_too()
    {
        _line.Break("profile/load", LineFault.Ignored);
        _game.Launch();
        UntilError("profile/load");
        Retry();
    }

    [Fact]
    public void While_the_text_counts_megabytes_the_bar_counts_nothing_else()
    {
        _line.Break("/packages/", LineFault.Ignored);
        _game.Launch();
        _game.Until(() => LoadingScreen.IsShown && OnLoadingScreen("Download").ActiveSelf);
        Assert.Equal(0, OnLoadingScreen("Fill").Get<SpriteWidget>()!.FillAmount);
    }

    [Fact]
    public void Without_a_server_the_error_is_shown_at_each_try()
    {
        var isThere = false;
        // The lambda reads isThere at each call, so setting it later lets the next attempt through
        // without a new Detour.
        _game.Detour = server => isThere ? _line.LeadTo(server) : throw new IOException("no room");
        _game.Launch();
        _game.Until(NetworkErrorWindow.IsInstantiatedAndShown);
        PressStartAgain();
        _game.Until(NetworkErrorWindow.IsInstantiatedAndShown);
        isThere = true;
        Retry();
    }

    [Fact]
    public void A_version_that_the_release_server_sends_to_the_stage_starts_there()
    {
        _game.Detour = server =>
        {
            // The stage is given the server's own address, not that of the line. After the switch
            // the requests go past the line, which is why it has seen a single call at the end.
            var stage = new ServerStateData(server.Authority, isSecure: false);
            GameSettings.UpdateStates(new Dictionary<string, ServerStateData>(GameSettings.states.states) { ["stage1"] = stage });
            return _line.LeadTo(server);
        };
        _line.Break("profile/nop", LineFault.Staged);
        _game.Allow("SWITCH TO STAGE");
        _game.Start();

        Assert.Equal("stage1", ServerStateController.Instance.StateName);
        Assert.Single(_line.Calls);
        Assert.Empty(_game.Errors);
        _game.CheckAgreement();
    }

    private void UntilError(string call)
    {
        var starts = _game.Starts;
        // A completed start ends the wait as well, so a fault without effect fails below with the
        // list of calls and not by running out of time.
        _game.Until(() => NetworkErrorWindow.IsInstantiatedAndShown() || _game.Starts > starts, frame: 0.1f, what: call);
        _game.Rest(2); // nothing goes on behind it
        Assert.True(
            _line.HasFailed && _game.Starts == starts && LoadingScreen.IsShown,
            $"The start did not stop at {call}: {string.Join(' ', _line.Calls.Distinct().Take(40))}");
    }

    private void PressStartAgain()
    {
        _game.Rest(0.5f);
        _game.Click(NetworkErrorWindow.Instance.Transform.Child("Frame/Restart")!.Owner);
    }

    private void Retry()
    {
        // The line is mended and left to rest before its calls are cleared, so stragglers of the
        // failed attempt don't count towards the new one.
        _line.Mend();
        _game.Rest(0.5f);
        _line.Calls.Clear();
        // Errors are expected after a fault, but not one that contains an exception. The list is
        // then emptied for the next attempt.
        Assert.DoesNotContain(_game.Errors, error => error.Contains("Exception:", StringComparison.Ordinal));
        _game.Errors.Clear();
        var starts = _game.Starts;
        _game.UntilStarted(PressStartAgain);
        _game.Rest();

        Assert.Equal(starts + 1, _game.Starts);
        Assert.False(LoadingScreen.IsShown);
        // Each recorded path is replaced by the entries of Needed that it contains, so optional
        // calls drop out. The result must equal Needed: a second "profile/load" would make eight
        // entries and fail.
        Assert.Equal(Needed, _line.Calls.SelectMany(path => Needed.Where(path.Contains)));
        _game.CheckAgreement();
    }
}
