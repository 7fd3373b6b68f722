/*
 * Fills the canvas version of the player's panel and tells the caller when the rank bar is done.
 * It works in two calls: Init without animation puts the bar at the progress from before the last
 * points, and a later Init with animation moves it to the present progress. Calling only the first
 * leaves the old progress on show.
 */
using System.Globalization;
using Tactorix.Meta.Heroes;
using Tactorix.Player.Identity;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.Portraits;

namespace Tactorix.Meta.Hub.PlayerPanel;

/// <summary>The player's panel for canvases, where its rank bar fills while points arrive.</summary>
public sealed class PlayerInfoElementCNVS : SceneNode
{
    // From the blueprint.
    private CanvasImage _playerAvatar = null!, _playerRankSprite = null!, _playerBGSprite = null!, _rankProgressBar = null!;
    private CanvasText _playerName = null!, _rankName = null!, _currentRank = null!;
    private SceneItem _playerRankSpriteContainer = null!, _pimp = null!, _journeyRank = null!;
    private float _progressBarAnimationDuration;
    private Curve _progressBarCurve = null!;

    /// <summary>Where rank points fly to.</summary>
    public Transform RankTransform => _currentRank.Transform;

    public bool SeenThatRankedUnlocked => PlayerInfo.SeenThatRankedUnlocked;

    /// <param name="animateRank">Fills the bar to the rank's progress; otherwise it shows the progress from before the last points.</param>
    /// <returns>Resolves when the bar has reached its value.</returns>
    public IPromise Init(bool animateRank)
    {
        _rankName.Text = PlayerInfo.LeagueText;
        _playerName.Text = NameModule.instance.PlayerName;
        var league = PlayerInfo.League;
        _playerRankSpriteContainer.SetActive(league != null);
        if (league != null)
            _playerRankSprite.Sprite = AtlasesCollectionLoader.GetSpriteByName(league.GetSmallIcon());
        // Without a loader or a portrait, the image keeps what it shows.
        MonsterPortraitsLoader.Instance.Live()?.GetPortrait(NameModule.instance.Avatar)?.ApplyToSprite(_playerAvatar);
        _playerBGSprite.Color = PlayerInfo.AvatarColor;
        return InitRank(animateRank);
    }

    public void UpdateCustomizationPimp(ICustomizationModule module) => _pimp.SetActive(PlayerInfo.HasNewItems(module));

    protected override void OnStarted() => Init(animateRank: false);

    private IPromise InitRank(bool animated)
    {
        var filled = new Deferred();
        var rank = PlayerInfo.Rank;
        _journeyRank.SetActive(rank != null);
        _rankProgressBar.Owner.SetActive(rank != null);
        // Resolved at once, so that a caller waiting for the bar goes on although there is none.
        if (rank == null)
            return filled.Resolve();
        _currentRank.Text = rank.GetCurrentRank.ToString(CultureInfo.InvariantCulture);
        // With a last progress of 0.4 and a present one of 0.6, the first call sets 0.4 and the
        // animated one moves from there to 0.6.
        var progress = animated ? rank.GetProgress : rank.LastProgress;
        var filling = PlayerInfo.SetRankProgress(
            _rankProgressBar.FillAmount, fill => _rankProgressBar.FillAmount = fill,
            progress, animated, _progressBarAnimationDuration, _progressBarCurve);
        if (filling == null)
            return filled.Resolve();
        // Tied to the end of the tween's life rather than to its completion, so a tween that is
        // stopped early does not leave the caller waiting.
        filling.SetTarget(this).OnKill(() => filled.Resolve());
        return filled;
    }
}
