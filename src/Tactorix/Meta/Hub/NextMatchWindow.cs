using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens;
using Tactorix.Foundation.Async;
using Tactorix.Foundation.Services;
using Tactorix.Match.Local;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Hub;

// TODO: stands in for the hub until there is one.

/// <summary>Offers the next match.</summary>
public sealed class NextMatchWindow : WindowScriptCore<NextMatchWindow>
{
    // From the blueprint.
    private SceneItem playButton = null!;

    private static ModeType _mode;

    /// <summary>Plays a match of that kind at once, and offers the next one after each.</summary>
    public static void Begin(ModeType mode)
    {
        _mode = mode;
        Locator.Register<IMainScreens>(new Screens());
        Play();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ButtonEventListener.AddFunctionToButton(playButton, Play);
    }

    /// <summary>Locked modes, too: whoever asks for one wants to try it.</summary>
    private static void Play()
    {
        var mode = Locator.GetService<IModeDataHelper>()!.GetModeDataByTypeLast(_mode, true)?.Id ?? -1;
        new BattleLauncher().OnStartFight(new LocalServerMatchType(), mode, showLobby: true, matchStartedAction: null);
    }

    private sealed class Screens : IMainScreens
    {
        public IPromise GoToMainWindow(bool showFade, bool showClouds) => WindowManager.ShowWindow(NAME, showFade: showFade, showClouds: showClouds);

        public IReadOnlyList<string> LastingBackgrounds => [];

        public IPromise GoToJourney(bool fromMainWindow) => GoToMainWindow(showFade: true, showClouds: false);
    }
}
