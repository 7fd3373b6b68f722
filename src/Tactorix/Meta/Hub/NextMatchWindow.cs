using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens;
using Tactorix.Foundation.Async;
using Tactorix.Foundation.Services;
using Tactorix.Match;
using Tactorix.Match.Local;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Hub;

// TODO: stands in for the hub until there is one.

/// <summary>Offers the next match.</summary>
public sealed class NextMatchWindow : WindowScriptCore<NextMatchWindow>
{
    // From the blueprint.
    public SceneItem playButton = null!;

    private static ModeType _mode;
    private static IMatchType _matchType = null!; // set by Offer

    /// <summary>Plays a match on this device at once, and offers the next one after each.</summary>
    public static void Begin(ModeType mode)
    {
        Offer(mode, new LocalServerMatchType());
        Play();
    }

    /// <summary>Offers such a match whenever one has ended.</summary>
    public static void Offer(ModeType mode, IMatchType matchType)
    {
        (_mode, _matchType) = (mode, matchType);
        Locator.Register<IMainScreens>(new Screens());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ButtonEventListener.AddFunctionToButton(playButton, Play);
    }

    /// <summary>Locked modes, too: whoever asks for one wants to try it.</summary>
    public static void Play()
    {
        var mode = Locator.GetService<IModeDataHelper>()!.GetModeDataByTypeLast(_mode, true)?.Id ?? -1;
        new BattleLauncher().OnStartFight(_matchType, mode, showLobby: true, matchStartedAction: null);
    }

    private sealed class Screens : IMainScreens
    {
        public IPromise GoToMainWindow(bool showFade, bool showClouds) => WindowManager.ShowWindow(NAME, showFade: showFade, showClouds: showClouds);

        public IReadOnlyList<string> LastingBackgrounds => [];

        public IPromise GoToJourney(bool fromMainWindow) => GoToMainWindow(showFade: true, showClouds: false);
    }
}
