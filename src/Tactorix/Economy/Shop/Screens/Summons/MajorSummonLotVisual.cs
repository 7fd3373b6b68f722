/*
 * Draws one card of the ring and reports the input on it to the page. Init fills the card and must
 * come before any input, because the handlers use the page it stores. The page then calls Place
 * whenever the ring moves, and SetFocused when the choice changes or a drag begins. The card
 * itself holds no ring position. Each of its badges is a MajorSummonRaceClassInfo that names one
 * race or class.
 */
using System.Numerics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Texts;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Meta.Heroes;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Economy.Shop.Screens.Summons;

/// <summary>A card in the ring of major summons. It passes drags on to its page.</summary>
public sealed class MajorSummonLotVisual : SceneNode, IPress, IDrag, IScroll
{
    /// <summary>Between the panels of a card and those of the next one behind it.</summary>
    private const int DepthStep = 7;

    // From the blueprint.
    private Panel _panel = null!;
    private SceneItem _body = null!;
    private SpriteWidget _frameDefault = null!;
    private SceneItem _frameCenter = null!;
    private SummonPicture image = null!;
    private LabelWidget _title = null!;
    private List<MajorSummonRaceClassInfo> raceClassElements = [];
    private SceneItem infoHintButton = null!;

    private MajorSummonPage _page = null!;

    public void Init(
        BankSummonMonsterLot summonLot, BankLotVisualHelper.SummonBackground background, MajorSummonPage page, Action forceAction)
    {
        _page = page;
        Owner.Name = summonLot.StringID;
        _frameDefault.SpriteName = background.bgPictureName;
        image.Show(background.pictureName);
        _title.Text = SummonUtils.GetSummonTitle(summonLot);
        ButtonEventListener.AddFunctionToButton(this, forceAction);
        ButtonEventListener.AddFunctionToButton(infoHintButton, () => SummonRarityWindow.ShowSummonRarityWindow(summonLot));

        var races = summonLot.racesInSummon;
        foreach (var (i, badge) in raceClassElements.Index())
        {
            // Races take the first badges and classes the following ones. With two races and one
            // class, badge 2 gets classesInSummon[0] and later badges are hidden. Entries beyond
            // the number of badges aren't shown. The visibility must be set first, because the
            // branch for classes reads it.
            badge.Owner.SetActive(i < races.Count + summonLot.classesInSummon.Count);
            if (i < races.Count)
                badge.Init(races[i]);
            else if (badge.Owner.ActiveSelf)
                badge.Init(summonLot.classesInSummon[i - races.Count]);
        }
    }

    public void SetFocused(bool isFocused) => _frameCenter.SetActive(isFocused);

    /// <param name="away">How many lots it is from the middle.</param>
    public void Place(float x, float scale, float away)
    {
        Transform.LocalPosition = Transform.LocalPosition with { X = x };
        Transform.LocalScale = new(scale, scale, 1);
        var isSeen = away < 1.9f; // beyond that it is behind its neighbour
        _body.SetActive(isSeen);
        // Nearer cards are drawn over farther ones: 15 in the middle, 8 one lot away, 1 from two
        // lots on. Rounding makes the order switch about halfway between two lots.
        _panel.DepthDelta = 1 + DepthStep * Math.Max(0, 2 - (int)MathF.Round(away));
        // Opaque up to a distance of about 1.57, 0.6 at 1.7 and gone at 1.9, just where the body
        // is switched off, so a card fades instead of popping.
        _panel.Alpha = Math.Clamp((1.9f - away) * 3, 0, 1);
    }

    public void OnPress(bool down)
    {
        // Only the release matters, as a drag begins with its first movement. After a plain click
        // EndDrag changes nothing.
        if (!down)
            _page.EndDrag();
    }

    /// <summary>
    /// Scales pixels so that the screen's height counts as 648 units: 10 pixels on a screen 1296
    /// high become 5.
    /// </summary>
    public void OnDrag(Vector2 delta) => _page.Drag(delta.X * 648 / Screen.Height);

    /// <summary>
    /// Each event turns by one lot at most, however large the delta; a positive one goes to the
    /// previous lot.
    /// </summary>
    public void OnScroll(float delta) => _page.Turn(-Math.Sign(delta));
}

/// <summary>A race or a class that a major summon draws from.</summary>
public sealed class MajorSummonRaceClassInfo : SceneNode
{
    // From the blueprint.
    private LabelWidget name_TF = null!;
    private RaceClassBadge raceClassElement = null!;

    public void Init(Race race)
    {
        // The key is built from the enum member's name, so renaming a member also changes which
        // text is looked up.
        Localization.Localize(name_TF, "#monster_race_general_" + race.ToString().ToLowerInvariant());
        raceClassElement.Init(race, locked: false, isFaded: false);
    }

    public void Init(Class monsterClass)
    {
        Localization.Localize(name_TF, "#monster_class_general_" + monsterClass.ToString().ToLowerInvariant());
        raceClassElement.Init(monsterClass, locked: false, isFaded: false);
    }
}
