/*
 * Shows the arena at the end of the bar, with its number, its picture and the colours of its
 * rarity. Init sets the number and the lock state, then looks up the arena and keeps it as a
 * reward for the hint. UpdateRewardClaimState and ShowUnlock change the look when the step opens.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Economy.Rewards;
using Tactorix.Player.Arenas;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Meta.Results.NewbieBar;

/// <summary>The last step of the bar: an arena.</summary>
public sealed class MatchCompletedBarFinalReward : SceneNode
{
    // From the blueprint.
    private CNVSButtonListener _buttonListener = null!;
    private SceneItem _arenaContainer = null!, _avatarContainer = null!;
    private CanvasImage _arenaImage = null!, _bgImage = null!;
    private CanvasText _number = null!;
    private SceneItem _canClaimEffect = null!, _glowEffect = null!;
    private ColorPresetWdgt _colorPresetWdgt = null!;
    private List<SceneItem> _glowEffects = []; // each named after its rarity
    private CanvasImage _frame = null!;
    private float _frameAlphaTime = 0.3f;
    private Color _unlockColor = Color.White;
    private MeshGradient _meshGradient = null!;

    /// <summary>
    /// Null until Init has found an arena; until then a click does nothing.
    /// </summary>
    private IReward? _finalReward;

    /// <summary>
    /// Builds the key of a colour preset: a rarity called Rare would give "field_reward_rare".
    /// </summary>
    public static string GetFieldRarity(Rarity rarity) => "field_reward_" + rarity.ToString().ToLowerInvariant();

    /// <param name="finalRewardString">The arena's id.</param>
    public void Init(string finalRewardString, int number, bool isLocked)
    {
        _arenaContainer.SetActive(true);
        _avatarContainer.SetActive(false);
        _number.Text = number.ToString(CultureInfo.InvariantCulture);
        UpdateRewardClaimState(isLocked);
        if (ArenaDataHelper.GetDecorDataById(finalRewardString) is not { } arena)
        {
            // Where the error is only logged, the return keeps the missing arena from being used.
            // The number and lock state are already in place by then.
            MyUtil.ThrowExceptionOnDevOrLogError("invalid arena name");
            return;
        }
        _finalReward = RewardFactory.CreateReward(RewardType.arena, arena.Id, 1);
        SetVisual(arena);
    }

    /// <summary>
    /// Opening also recolours the number and fades the frame in; locking touches the two effects
    /// only.
    /// </summary>
    public void UpdateRewardClaimState(bool isLocked)
    {
        _canClaimEffect.SetActive(!isLocked);
        _glowEffect.SetActive(!isLocked);
        if (!isLocked)
            ShowUnlock();
    }

    public void ShowUnlock()
    {
        _number.Color = _unlockColor;
        _meshGradient.Enabled = false;
        // The fade starts from full transparency, so each further call plays it again.
        FadingElement.FadeIn(_frame, _unlockColor, _frameAlphaTime);
    }

    public void Hide() => _canClaimEffect.SetActive(false);

    protected override void OnStarted() => ButtonEventListener.SetFunctionToButton(_buttonListener, OnFinalRewardClick);

    private void SetVisual(ArenaData arena)
    {
        // Only the first colour of the preset is used. Without a preset or colours, the background
        // keeps the colour it has.
        if (_colorPresetWdgt.GetDataById(GetFieldRarity(arena.Rarity)) is { colors: [var ground, ..] })
            _bgImage.Color = ground;
        var rarity = arena.Rarity.ToString().ToLowerInvariant();
        // The names are compared with the rarity in lower case, so the items must be named that
        // way; without a match all of them go dark.
        _glowEffects.ForEach(glow => glow.SetActive(glow.Name == rarity));
        _arenaImage.Sprite = AtlasesCollectionLoader.GetSpriteByName(arena.ImagePreviewSmall);
    }

    private void OnFinalRewardClick()
    {
        if (_finalReward != null)
            RewardUtils.ShowHint(
                _finalReward, Owner, false, RewardUtils.VisualOptions.None, () => null, "#hint_match_completed_bar_final_reward_descr");
    }
}
