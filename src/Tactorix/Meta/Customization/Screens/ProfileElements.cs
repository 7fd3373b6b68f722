/*
 * Fills the four panels of a profile from one PlayerInfoDataBody: identity and might, league
 * progress, arena, and host. Each panel's Init overwrites what an earlier call has shown, so a
 * panel can be used again for another player. Where a panel has a button that changes something,
 * OnStarted attaches its handler and Init shows it only if isPlayer is true. The league panel has
 * no such button and recognises the local player by the redeem code.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Warlords;
using Tactorix.Config.Texts;
using Tactorix.Meta.Customization.Screens.Warlords;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Hub.PlayerPanel;
using Tactorix.Meta.Results;
using Tactorix.Net;
using Tactorix.Player.Arenas;
using Tactorix.Player.Identity;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Portraits;

namespace Tactorix.Meta.Customization.Screens;

/// <summary>Name, code and might; for the local player also the rank.</summary>
public sealed class ProfileInfoElement : SceneNode
{
    // From the blueprint.
    private SceneItem changeNameButton = null!, playerRankTitle = null!;
    private LabelWidget playerNameLabel = null!, playerRedeemLabel = null!, playerMightLabel = null!, playerRankLabel = null!;

    /// <summary>
    /// Kept from the last Init so that OnFocus can draw the same profile again; null until the
    /// first one.
    /// </summary>
    private PlayerInfoDataBody? _currentData;
    private bool _isPlayer;

    public void Init(PlayerInfoDataBody data, bool isPlayer)
    {
        _currentData = data;
        _isPlayer = isPlayer;
        playerNameLabel.Text = data.NameBit.playerName;
        playerRedeemLabel.Text = data.redeem_code;
        playerMightLabel.Text = data.maxArmyPower.ToString(CultureInfo.InvariantCulture);
        changeNameButton.SetActive(isPlayer);
        playerRankTitle.SetActive(isPlayer);
        playerRankLabel.Owner.SetActive(isPlayer);
        if (!isPlayer || Locator.GetService<IRankModule>() is not { GetExperienceForLastRank: var start } rank)
            return;
        // Experience is counted from the start of the current rank. At rank 3 with a start of 100,
        // a next threshold of 250 and 130 gained so far, the label reads "3 (30/150)".
        playerRankLabel.Text = rank.GetExperienceForNextRank == int.MaxValue // there is no next one
            ? rank.GetCurrentRank.ToString(CultureInfo.InvariantCulture)
            : string.Create(
                CultureInfo.InvariantCulture,
                $"{rank.GetCurrentRank} ({rank.GetCurrentExperience - start}/{rank.GetExperienceForNextRank - start})");
    }

    /// <summary>
    /// Reads the stored object again, so a new name appears only if it was written into that
    /// object. The rank figures are fetched anew from the rank module.
    /// </summary>
    public void OnFocus()
    {
        if (_currentData != null)
            Init(_currentData, _isPlayer);
    }

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(changeNameButton, ChangeNameWindow.ShowChangeNameWindow);
}

/// <summary>The league and the progress to the next; grey until the local player has opened the Ranked mode.</summary>
public sealed class ProfileLeagueElement : SceneNode
{
    // From the blueprint.
    private LabelWidget leagueName = null!, leagueProgressLabel = null!;
    private ChessPieceVisualWDGT leagueChessPiece = null!;
    private SpriteWidget leagueProgressSprite = null!;
    private GrayscalePanel grayscalePanel = null!;
    private SceneItem rankedLockedContainer = null!, rankedUnlockedContainer = null!;

    public void Init(PlayerInfoDataBody data)
    {
        // A profile without PvP data counts as league 1, and so does a league id that the helper
        // doesn't know. League 1 must therefore exist.
        var league = LeagueDataHelper.GetLeague(data.pvp_player?.league ?? 1) ?? LeagueDataHelper.GetLeague(1)!;
        leagueChessPiece.ShowBigSprite(league, scaleToWidth: true);
        // Passes on the fame above the league's own threshold: 1250 fame in a league that needs
        // 1200 gives 50. Fame below the threshold gives 0, which keeps the bar from a negative
        // fill.
        ShowProgress(league, Math.Max(0, (data.pvp_player?.fame ?? 0) - league.GetFameNeeded()));

        // The lock concerns only the local player, whose redeem code matches the profile's.
        // Another player's league is shown whether or not the local player has seen Ranked
        // unlocked.
        var isShown = data.redeem_code != ProfileHandler.Redeem || PlayerInfo.SeenThatRankedUnlocked;
        Localization.Localize(leagueName, isShown ? league.GetDescription() : "#player_info_no_rank");
        rankedUnlockedContainer.SetActive(isShown);
        rankedLockedContainer.SetActive(!isShown);
        // Restoring matters as much as greying out: without it, a panel once drawn as locked would
        // stay grey for the next profile.
        if (isShown)
            grayscalePanel.Restore();
        else
            grayscalePanel.Apply();
    }

    private void ShowProgress(ILeague league, int fame)
    {
        // This must come before the span is computed, because a top league has no successor to
        // look up. The bar is full and the label shows the plain surplus.
        if (LeagueDataHelper.IsTopLeague(league.GetId()))
        {
            leagueProgressSprite.FillAmount = 1;
            leagueProgressLabel.Text = fame.ToString(CultureInfo.InvariantCulture);
            return;
        }
        // The width of the league in fame: thresholds of 1200 and 1500 give 300.
        var span = LeagueDataHelper.GetLeague(league.GetId() + 1)!.GetFameNeeded() - league.GetFameNeeded();
        // Stops one short of the span, so that the bar never looks complete while the league is
        // still the old one. A surplus of 320 in a span of 300 reads "299/300".
        var progress = Math.Min(fame, span - 1);
        // The cast has to precede the division; dividing the integers would give 0 for all
        // progress below the span.
        leagueProgressSprite.FillAmount = (float)progress / span;
        leagueProgressLabel.Text = string.Create(CultureInfo.InvariantCulture, $"{progress}/{span}");
    }
}

/// <summary>The chosen arena.</summary>
public sealed class ProfileFieldElement : SceneNode
{
    // From the blueprint.
    private LabelWidget fieldNameLabel = null!, rarityLabel = null!;
    private SpriteWidget fieldSprite = null!;
    private ColorPresetElementWdgt _frameColorElementWdgt = null!;
    private SceneItem changeFieldButton = null!;

    public void Init(PlayerInfoDataBody data, bool isPlayer)
    {
        // An arena id that the helper can't resolve falls back to the first unlocked arena. At
        // least one must be unlocked, since First throws on an empty sequence.
        var arena = ArenaDataHelper.GetDecorDataById(data.NameBit.currentArena)
            ?? ArenaDataHelper.AllDecors.First(other => other.IsUnlocked);
        fieldNameLabel.Text = arena.GetName();
        rarityLabel.Text = MonsterDataUtils.GetRarityName(arena.Rarity);
        rarityLabel.Color = RarityColorsController.GetLabelColor(arena.Rarity);
        fieldSprite.SpriteName = arena.ImagePreviewBig;
        // The preview's name selects both the picture and the frame colours, so an arena with a
        // new preview also needs a preset named "field_frame_" plus that name.
        _frameColorElementWdgt.ApplyPreset("field_frame_" + arena.ImagePreviewBig);
        changeFieldButton.SetActive(isPlayer);
    }

    protected override void OnStarted() =>
        ButtonEventListener.AddFunctionToButton(changeFieldButton, () => CustomizationWindow.ShowCustomization(CustomizationTabType.Field));
}

/// <summary>The chosen host.</summary>
public sealed class ProfileWarlordElement : SceneNode
{
    // From the blueprint.
    private LabelWidget warlordName = null!, warlordRarity = null!;
    private SpriteWidget warlordIcon = null!, warlordBG = null!;
    private ColorPresetElementWdgt rarityColorPreset = null!;
    private WarlordFigure warlordAnimation = null!;
    private SceneItem changeWarlordButton = null!;

    public void Init(PlayerInfoDataBody data, bool isPlayer)
    {
        var warlord = WarlordsDataHelper.GetWarlordById(data.NameBit.currentAvatar);
        warlordName.Text = warlord.GetName();
        warlordRarity.Text = MonsterDataUtils.GetRarityName(warlord.Rarity);
        warlordRarity.Color = warlordBG.Color = RarityColorsController.GetLabelColor(warlord.Rarity);
        var portrait = MonsterPortraitsLoaderWDGT.Instance.Live()?.GetPortrait(warlord.TryGetPortraitImage());
        // The portrait is null when there is no loader or it has none for this host. The icon is
        // then switched off, as it would otherwise keep the picture of the host shown before.
        warlordIcon.Enabled = portrait != null;
        portrait?.ApplyToSprite(warlordIcon);
        // The preset's name is built from the enum member in lower case, so renaming a member of
        // Rarity means renaming its preset too. The invariant culture keeps the name the same in
        // every system language.
        rarityColorPreset.ApplyPreset("profile_warlord_" + warlord.Rarity.ToString().ToLowerInvariant());
        warlordAnimation.Init(warlord);
        changeWarlordButton.SetActive(isPlayer);
    }

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(changeWarlordButton, () =>
        CustomizationWindow.ShowCustomization(CustomizationTabType.Warlord));
}
