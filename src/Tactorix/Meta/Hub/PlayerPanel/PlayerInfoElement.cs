/*
 * Fills the player's panel from the values that PlayerInfo works out. Init can be called again to
 * refresh it, and OnStarted calls it once without animation. The league badge and the rank bar are
 * hidden while PlayerInfo returns null for them, so the null checks here stand for features the
 * player has not reached.
 */
using System.Globalization;
using Tactorix.Meta.Heroes;
using Tactorix.Player.Identity;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Portraits;

namespace Tactorix.Meta.Hub.PlayerPanel;

/// <summary>Shows the player's name, picture and progress. A tap opens the profile.</summary>
public sealed class PlayerInfoElement : SceneNode
{
    // From the blueprint.
    private SpriteWidget _playerAvatar = null!, _playerBGSprite = null!, _rankProgressBar = null!;
    private ChessPieceVisualWDGT _playerRankSprite = null!;
    private LabelWidget _playerName = null!, _rankName = null!, _currentRank = null!;
    private SceneItem _pimp = null!, _playerButton = null!, _journeyRank = null!;
    private WidgetTable _rankTable = null!;
    private float _progressBarAnimationDuration;
    private Curve _progressBarCurve = null!;

    public bool SeenThatRankedUnlocked => PlayerInfo.SeenThatRankedUnlocked;

    public void Init(bool animateRank)
    {
        _rankName.Text = PlayerInfo.LeagueText;
        _playerName.Text = NameModule.instance.PlayerName;
        InitRank(animateRank);
        var league = PlayerInfo.League;
        _playerRankSprite.Owner.SetActive(league != null);
        if (league != null)
            _playerRankSprite.ShowIconSprite(league, scaleToWidth: true);
        // Laid out last, once the league text and the visibility of the badge are settled.
        _rankTable.Reposition();
        var avatar = NameModule.instance.Avatar;
        // Without a loader or a portrait, the avatar's name is used as the name of a sprite.
        if (MonsterPortraitsLoaderWDGT.Instance.Live()?.GetPortrait(avatar) is { } portrait)
            portrait.ApplyToSprite(_playerAvatar);
        else
            _playerAvatar.SpriteName = avatar;
        _playerBGSprite.Color = PlayerInfo.AvatarColor;
    }

    public void UpdateCustomizationPimp(ICustomizationModule module) => _pimp.SetActive(PlayerInfo.HasNewItems(module));

    public void ShowCustomization() => Locator.GetService<ICustomizationWindow>()?.ShowCustomization(CustomizationTabType.Profile);

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(_playerButton, ShowCustomization);
        Init(animateRank: false);
    }

    private void InitRank(bool animated)
    {
        var rank = PlayerInfo.Rank;
        _journeyRank.SetActive(rank != null);
        _rankProgressBar.Owner.SetActive(rank != null);
        if (rank == null)
            return;
        _currentRank.Text = rank.GetCurrentRank.ToString(CultureInfo.InvariantCulture);
        // The bar stays between 0.1 and 0.9, so a progress of 0.97 shows as 0.9. Animated from 0.8
        // to 0.3, it starts again at 0, as after a new rank. No tween comes back when the bar is
        // set directly or the change is below 0.01, hence the null check.
        PlayerInfo.SetRankProgress(
            _rankProgressBar.FillAmount, fill => _rankProgressBar.FillAmount = fill, rank.GetProgress,
            animated, _progressBarAnimationDuration, _progressBarCurve)?.SetTarget(this);
    }
}
