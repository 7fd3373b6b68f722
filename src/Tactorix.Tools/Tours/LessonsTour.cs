/*
 * Shows tutorial actions without running a lesson: it creates them through the game's own fabric,
 * executes them, looks at the screen and disposes of them. Say and Point describe common actions
 * and pass them to Do, which executes them and records them in _shown. Actions pile up there until
 * LookAndClear, so the calls between two looks make up one picture. The first pictures are taken
 * in the hub, the rest in the shop of a local match.
 */
using System.Text.Json;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Match.Local;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Tutorial;
using Tactorix.Meta.Tutorial.Actions;

namespace Tactorix.Tools.Tours;

/// <summary>What lessons show, in the hub and in a match: the hand, frames with the dimmed screen around them, and bubbles.</summary>
internal sealed class LessonsTour : Tour
{
    /// <summary>
    /// Serialized as the scale of the hands; the lower-case names reach the JSON as they are
    /// written here.
    /// </summary>
    private static readonly object _fullSize = new { x = 1, y = 1, z = 1 };

    /// <summary>
    /// Actions that have been executed and not yet disposed of. Do adds to it, and LookAndClear
    /// empties it.
    /// </summary>
    private readonly List<ITutorialAction> _shown = [];

    protected override void Walk()
    {
        // Actions find their target by path, so the path is read from the live button instead of
        // being written out.
        var play = SceneItem.FindNode<MainWindowPlayButton>()!.Owner.Path;
        Say("#lesson_welcome", tapToContinue: true);
        LookAndClear("said");
        foreach (var speaker in (string[])["BrockwynRight", "BrockwynAside"])
        {
            Say("#lesson_season", tapToContinue: true, speaker);
            LookAndClear(speaker);
        }
        Say("#lesson_seating", tapToContinue: false);
        Point(play, HighlightShape.Square, new { x = -108, y = 0 }, isFromLeft: true);
        LookAndClear("pointed");
        Point(play, HighlightShape.Circle, new { x = 0, y = 0 });
        LookAndClear("round");
        Point(play, HighlightShape.Rhombus, new { x = 0, y = 0 });
        LookAndClear("rhombus");

        var mode = Locator.Require<IModeDataHelper>().GetModeDataByTypeLast(ModeType.Classic, true)!.Id;
        new BattleLauncher().OnStartFight(new LocalServerMatchType(), mode, showLobby: false, matchStartedAction: null);
        var shop = Game.UntilShown<BattleShopWindow>();
        Game.Rest(2);
        // Built from the path of the shop window that has just been shown, so it can't be worked
        // out before the match starts.
        var refresh = shop.Owner.Path + "/Edge/Panel/Refresh";
        // Four actions share this look: the phrase, the highlight and the hand from Point, and the
        // hint.
        Say("#lesson_refresh", tapToContinue: false);
        Point(refresh, HighlightShape.Square, new { x = 80, y = 0 });
        Do(TutorialActionType.ShowDialogHint, new
        {
            RelativePosition = new { Path = refresh, Shift = new { x = -20, y = 50 } },
            Orientation = "Top", TextKey = "#battle_shop_refresh",
        });
        LookAndClear("shop");
        // The hand drags from the first shop slot to the fifth, so the shop must have at least
        // five.
        var (card, hand) = (shop.ShopMonsters[0].Owner.Path, shop.ShopMonsters[4].Owner.Path);
        var ease = new { ease = "InOutSine", time = 1 };
        Do(TutorialActionType.ShowTrailHand, new
        {
            StartPosition = new { Path = card }, EndPosition = new { Path = hand },
            EaseParametersForward = ease, EaseParametersBackward = ease, Scale = _fullSize,
        });
        LookAndClear("dragging");
    }

    private void Say(string text, bool tapToContinue, string speaker = "Brockwyn") =>
        Do(TutorialActionType.ShowDialogPhrase, new { TextKey = text, Blueprint = speaker, TapToContinue = tapToContinue });

    /// <summary>
    /// Makes two actions for one target. The shift moves the hand alone; the highlight stays on the
    /// target with a gap of 4 on each side.
    /// </summary>
    private void Point(string path, HighlightShape shape, object shift, bool isFromLeft = false)
    {
        Do(
            TutorialActionType.ShowHighlight,
            new { RelativePosition = new { Path = path }, BlueprintShape = shape, Gap = new { Left = 4, Right = 4, Top = 4, Bottom = 4 } });
        Do(
            TutorialActionType.ShowHand,
            new { RelativePosition = new { Path = path, Shift = shift }, Scale = _fullSize, ShouldFlip = isFromLeft });
    }

    /// <summary>
    /// The anonymous object is turned into JSON, so its property names are the attribute names the
    /// action receives; the compiler won't notice a misspelt one.
    /// </summary>
    private void Do(TutorialActionType type, object attributes)
    {
        var action = Locator.Require<ITutorialActionFabric>()
            .CreateAction(new() { Type = type, Attributes = JsonSerializer.SerializeToElement(attributes) });
        action.Execute();
        _shown.Add(action);
    }

    private void LookAndClear(string state)
    {
        Game.Rest(1);
        Look(state, "Lessons");
        // The list is cleared right after disposing, so the next look doesn't dispose of the same
        // actions again.
        _shown.ForEach(action => action.Dispose());
        _shown.Clear();
        Game.Rest(0.5f);
    }
}
