/*
 * Fills one place in the lobby with a player and runs an invented loading bar for it. Init stores
 * the info and starts the Load routine, which waits for a staggered delay, shows name, flag and
 * warlord, and then steps a LoadingPace each frame until IsLoaded is set. The lobby window waits
 * for that flag, so the bar does hold up the battle. Reset must come before a place is given to
 * someone else, because Init ignores a place that already has info.
 */
using System.Collections;
using System.Globalization;
using Tactorix.Config.Pve;
using Tactorix.Config.Texts;
using Tactorix.Match;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Portraits;
using Tactorix.Ui.Framework.Waiting;

namespace Tactorix.Battle.Screens.Lobby;

/// <summary>A player's place in the lobby. Its progress bar is decorative and does not measure loading.</summary>
public sealed class LobbyPlayerElement : SceneNode
{
    // From the blueprint; times are seconds.
    private readonly float minLoadTime, maxLoadTime, minDelay, maxDelay, minStopTime, maxStopTime;
    private readonly int minStopPoints, maxStopPoints;
    private readonly Color loadingLabelDefaultColor = Color.White, loadingLabelLocalPlayerColor = Color.White;
    private readonly SpriteWidget? playerFlag;
    private readonly WidgetTable? flagAndNameTable;
    private Spinner loadingContainer = null!;
    private SceneItem playerContainer = null!;
    private SpriteWidget loadingSprite = null!;
    private SpriteWidget playerLoadingSprite = null!;
    private SpriteWidget playerBGSprite = null!;
    private LabelWidget loadingLabel = null!;
    private LabelWidget playerName = null!;
    private SpriteWidget playerWarlord = null!;

    private IParticipantInfo? _info;
    private Routine? _loading;
    private bool _isPlayer;
    private bool _tutorialFight;

    /// <summary>The bar is full.</summary>
    public bool IsLoaded { get; private set; }

    /// <summary>The place is taken.</summary>
    public bool IsInited => _info != null;

    public IParticipantInfo? GetInfo() => _info;

    /// <summary>Assigns the place to the local player.</summary>
    public void InitSelf(IParticipantInfo info, bool activateLoadingContainer, bool tutorialFight)
    {
        _isPlayer = true;
        Init(info, activateLoadingContainer, 0, tutorialFight);
    }

    /// <summary>Assigns the place to a player unless it is taken.</summary>
    /// <param name="activateLoadingContainer">Shows a loading animation before the player.</param>
    /// <param name="relativeIndex">Position in the order of appearance, from 0 for the first to 1 for the last.</param>
    public void Init(IParticipantInfo info, bool activateLoadingContainer, float relativeIndex, bool tutorialFight)
    {
        _tutorialFight = tutorialFight;
        if (IsInited)
            return;
        _info = info;
        if (activateLoadingContainer)
            loadingContainer.StartAnim();
        Owner.SetActive(true);
        _loading = RunRoutine(Load(relativeIndex));
    }

    /// <summary>Frees the place.</summary>
    public void Reset()
    {
        // Stopped before the info is cleared: a routine still in its delay would go on to
        // UpdateVisual, which needs _info, and would later mark the freed place as loaded.
        _loading?.Stop();
        _isPlayer = false;
        _info = null;
        IsLoaded = false;
        loadingContainer.Stop();
        playerContainer.SetActive(false);
    }

    private IEnumerator Load(float relativeIndex)
    {
        // The upper bound of the integer range is exclusive, hence the + 1, so that maxStopPoints
        // itself can be drawn.
        var pace = new LoadingPace(EngineRandom.Float(minLoadTime, maxLoadTime), EngineRandom.Int(minStopPoints, maxStopPoints + 1));
        // Blends the delay by order of appearance. With minDelay 1 and maxDelay 3, an index of 0.5
        // gives 2 seconds, shifted by up to 0.05 either way so that places do not appear in an
        // even rhythm.
        yield return Wait.Seconds(float.Lerp(minDelay, maxDelay, relativeIndex) + EngineRandom.Float(-0.05f, 0.05f));
        UpdateVisual();
        // Starts at -1, which no percentage equals, so that the first 0% is written too.
        for (var shown = -1; !pace.IsDone;)
        {
            if (pace.TakeStop())
                yield return Wait.Seconds(EngineRandom.Float(minStopTime, maxStopTime));
            pace.Step(Time.Delta);
            ShowProgress(pace.Part, ref shown);
            yield return null;
        }
        IsLoaded = true;
    }

    private void ShowProgress(float part, ref int shown)
    {
        // Both bars get the same value, since UpdateVisual leaves just one of them active.
        loadingSprite.FillAmount = playerLoadingSprite.FillAmount = part;
        // Truncated, so 0.999 still shows 99% and 100% appears only with a full bar. The text is
        // rebuilt only when the whole number changes.
        var percent = (int)(part * 100);
        if (percent == shown)
            return;
        shown = percent;
        loadingLabel.Text = percent.ToString(CultureInfo.InvariantCulture) + "%";
    }

    private void UpdateVisual()
    {
        loadingContainer.Stop();
        playerContainer.SetActive(true);
        playerLoadingSprite.Owner.SetActive(_isPlayer);
        loadingSprite.Owner.SetActive(!_isPlayer);
        loadingLabel.Color = _isPlayer ? loadingLabelLocalPlayerColor : loadingLabelDefaultColor;
        Localization.Localize(playerName, _info!.GetName());
        ShowFlag();
        ShowWarlord(_info.GetWarlordStaticData());
    }

    private void ShowFlag()
    {
        if (playerFlag == null)
            return;
        playerFlag.Owner.SetActive(!_tutorialFight);
        if (!_tutorialFight && Flag.instance.Live() is { } flags)
            playerFlag.SpriteName = flags.GetFlagSprite(_info!.GetCountry());
        // Laid out after the flag has been switched on or off, because that changes what the table
        // has to arrange.
        if (flagAndNameTable != null)
            flagAndNameTable.Reposition();
    }

    private void ShowWarlord(IBattleWarlordData? warlord)
    {
        // Without warlord data, a loader or a portrait this is null, and the sprite is switched
        // off instead of showing an earlier player's picture.
        var portrait = warlord == null ? null : MonsterPortraitsLoaderWDGT.Instance.Live()?.GetPortrait(warlord.TryGetPortraitImage());
        playerWarlord.Enabled = portrait != null;
        portrait?.ApplyToSprite(playerWarlord);
        if (warlord != null && RarityColorsController.Instance.Live() is { } colors)
            playerBGSprite.Color = colors.GetMonsterColor(warlord.Rarity);
    }
}
