/*
 * Draws one player's ranking row and ties the row type to the carousel, adapter and clipper that
 * handle it. Init and PrepareMyItem both turn their input into a RankingRowLook and hand it to the
 * private Show, which writes the widgets. The data of the last Init stays in _rankingData, where
 * UpdateVisual and the tap handler find it.
 */
using Tactorix.Meta.Heroes;
using Tactorix.Net.Players;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Framework.Pools;
using Tactorix.Ui.Framework.Portraits;

namespace Tactorix.Meta.Results.Leagues;

public sealed class RankingPvPCarousel : Carousel<LeagueRankingItem, LeagueRankingItemAdapter, OnlinePlayerRankingData, RankingClipper>;

public sealed class LeagueRankingItemAdapter : CarouselVisualAdapter<LeagueRankingItem, OnlinePlayerRankingData>;

public sealed class RankingClipper : ClipperObjectsToPool<OnlinePlayerRankingData>;

/// <summary>One player in a ranking. A tap opens the player's profile.</summary>
[DefaultBlueprint("Blueprints/Results/RankingRow")]
public sealed class LeagueRankingItem : CarouselVisualObject<OnlinePlayerRankingData>
{
    // From the blueprint.
    private SceneItem goldContainer = null!, silverContainer = null!, bronzeContainer = null!;
    private SceneItem infoBGButton = null!;
    private LabelWidget placeLabel = null!;
    private SpriteWidget playerPortrait = null!, playerBGSprite = null!;
    private LabelWidget playerName = null!;
    /// <summary>
    /// Optional second name label, used for the local player in place of playerName.
    /// </summary>
    private LabelWidget? myPlayerName;
    private LabelWidget fameCount = null!, mightCount = null!;
    private SpriteWidget flagSprite = null!;
    private SceneItem myRankingContainer = null!;
    private ChessPieceVisualWDGT _chessPieceIcon = null!;
    private LabelWidget leagueName = null!;
    private List<UIScrollViewContent> scrollViewContent = [];
    private Color myRankingNameColor = Color.White, rankingNameDefaultColor = Color.White;
    private bool highlightMyItem = true;

    /// <summary>
    /// Null before the first Init and after PrepareMyItem.
    /// </summary>
    private OnlinePlayerRankingData? _rankingData;

    public override void Init(OnlinePlayerRankingData data)
    {
        _rankingData = data;
        var look = RankingRowLook.Of(data);
        Show(look, data.position);
        // The highlight needs the blueprint's consent, the local player's row and data that has a
        // subject.
        myRankingContainer.SetActive(highlightMyItem && look.IsMe && data.subject != null);
    }

    public void UpdateVisual()
    {
        // A row filled by PrepareMyItem has no data and keeps its look.
        if (_rankingData == null)
            return;
        RankingRowLook.Prepare(_rankingData);
        Init(_rankingData);
    }

    /// <summary>The local player, in a ranking that has no row for them.</summary>
    public void PrepareMyItem()
    {
        // Also keeps a tap from opening the profile of the player shown before: the handler then
        // passes null as the id.
        _rankingData = null;
        // Position 0 matches none of the medals for places 1 to 3.
        Show(RankingRowLook.OfLocalPlayer("?") with { Fame = "" }, position: 0);
    }

    public override void SetScrollView(WidgetScrollView scroll)
    {
        foreach (var content in scrollViewContent)
            content.scrollView = scroll;
    }

    /// <summary>
    /// The handler reads _rankingData at the time of the tap, so one registration serves the row
    /// even after Init has given it another player.
    /// </summary>
    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(
        infoBGButton, () =>
            Locator.GetService<ICustomizationWindow>()?.ShowCustomization(CustomizationTabType.Profile, _rankingData?.subject?.profile_id));

    private void Show(RankingRowLook look, int position)
    {
        placeLabel.Text = look.Place;
        goldContainer.SetActive(position == 1);
        silverContainer.SetActive(position == 2);
        bronzeContainer.SetActive(position == 3);
        playerName.Text = look.Name;
        playerName.Color = look.IsMe ? myRankingNameColor : rankingNameDefaultColor;
        // With a separate label for the local player exactly one of the two names is visible;
        // without it playerName stays on for everyone.
        playerName.Owner.SetActive(!look.IsMe || myPlayerName == null);
        if (myPlayerName != null)
        {
            myPlayerName.Text = look.Name;
            myPlayerName.Owner.SetActive(look.IsMe);
        }
        flagSprite.SpriteName = look.Flag;
        playerBGSprite.Color = look.Ground;
        MonsterPortraitsLoaderWDGT.Instance.Live()?.GetPortrait(look.Portrait)?.ApplyToSprite(playerPortrait);
        mightCount.Text = look.Might;
        fameCount.Text = look.Fame;
        leagueName.Text = look.LeagueName;
        if (look.League != null)
            _chessPieceIcon.ShowIconSprite(look.League, scaleToWidth: true);
    }
}
