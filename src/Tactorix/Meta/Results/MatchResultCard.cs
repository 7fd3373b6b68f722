/*
 * Shows a card for victory, defeat or the next match, depending on the place kept by the nested
 * Screens service. ShowMatchResult stores the place, and the card reads it each time it is
 * enabled, so the place must be stored before the window appears. The methods of Screens open
 * nothing and return resolved promises, so their callers don't wait.
 */
using Tactorix.Assets.Loaders;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Foundation.Async;
using Tactorix.Foundation.Services;
using Tactorix.Player;
using Tactorix.Player.Leagues;

namespace Tactorix.Meta.Results;

// TODO: stands in for the result screens until there are any.

/// <summary>Tells the player's place, on the window that follows a match.</summary>
public sealed class MatchResultCard : SceneNode
{
    /// <summary>
    /// How many numbered phrases there are to draw from, for the first place and for a defeat
    /// alike.
    /// </summary>
    private const int Phrases = 3;

    // From the blueprint.
    public LabelWidget title = null!;
    public LabelWidget placeLabel = null!;
    public LabelWidget phrase = null!;
    public LabelWidget buttonLabel = null!;
    public SpriteWidget picture = null!;
    public SpriteAtlasLoader background = null!;
    public string backgroundName = "";

    protected override void OnEnabled()
    {
        // A service of another type counts as place 0, just like a match that wasn't finished.
        var place = (Locator.GetService<IResultScreens>() as Screens)?.Place ?? 0;
        background.LoadAtlas(backgroundName);
        Localization.Localize(buttonLabel, "#castle_play");
        // 0 is tested first, because it would also pass as <= 3 and read as a victory.
        Localization.Localize(title, place == 0 ? "#next_match_title" : place <= 3 ? "#match_result_victory" : "#match_result_defeat");
        placeLabel.Text = place == 0 ? "" : Localization.Localize($"#match_place?place={place}");
        picture.SpriteName = place is >= 1 and <= 3 ? "icon_trophy" : "icon_basket";
        // The arms are tried in order, so <= 3 is left with 2 and 3, which give the phrases 1 and
        // 2.
        Localization.Localize(phrase, place switch
        {
            0 => "#lobby_window_hint_3",
            1 => $"#match_complete_top_1_phrase_{EngineRandom.Int(1, Phrases + 1)}",
            <= 3 => $"#match_complete_top_2_3_phrase_{place - 1}",
            _ => $"#match_complete_defeat_phrase_{EngineRandom.Int(1, Phrases + 1)}",
        });
    }

    /// <summary>Shows nothing itself: it keeps the place for the card.</summary>
    public sealed class Screens : IResultScreens
    {
        /// <summary>
        /// Clears the place whenever BattleLauncher notifies, so that an unfinished battle doesn't
        /// show the result of the one before.
        /// </summary>
        public Screens() => BattleLauncher.Subscribe(_ => Place = 0);

        /// <summary>0 while the last match has not been played to its end.</summary>
        public int Place { get; private set; }

        private static IPromise Closed => new Deferred().Resolve();

        public IPromise ShowMatchResult(int place, ModeType mode)
        {
            Place = place;
            return Closed;
        }

        public IPromise ShowLevelCompletedWindow(int place, bool isVictory, FameChangeData fameChange) => Closed;

        public IPromise ShowLeagueUpWindow(ILeague league) => Closed;

        public IPromise ShowMultichestWindow(MatchRewardInputProvider provider, IMatchRewardController multichestController, int firstChestRewardCount) => Closed;

        public IPromise ShowPVEResult(IMatchRewardController? multichestController, bool isVictory) => Closed;
    }
}
