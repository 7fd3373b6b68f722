/*
 * Draws one sector's slot on the islands map and reports taps on it. Init sets the state, sector
 * and tap handler once; afterwards SetState switches the dot, sign, name colour and flag as the
 * current sector moves. AnimatedIslandFlag passes the state on to the sector's flag and ties the
 * dot's colour effect to it.
 */
using Tactorix.Config.Texts;
using Tactorix.Journey.Map.Cells;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Journey.Islands;

/// <summary>A sector's slot on the islands: its dot, flag and name.</summary>
[DefaultBlueprint("Blueprints/Journey/Islands/IslandElement")]
public sealed class IslandElement : SceneNode
{
    // From the blueprint.
    private AnimatedIslandFlag _animatedCellFlag = null!;
    private CanvasText _sectorNameLabel = null!;
    private CNVSButtonListener _button = null!;
    private SceneItem _fadeAndTextObject = null!, _dot = null!;
    private CanvasImage _sign = null!;
    private Sprite _plainSign = null!, _currentSign = null!;
    private Color _currentColor;

    /// <summary>
    /// The presenter reads it on a tap to choose between opening the map and showing a notice.
    /// </summary>
    public EFlagState CurrentState { get; private set; }

    public SectorData Sector { get; private set; }

    public AnimatedSectorFlag AnimatedSectorFlag => _animatedCellFlag.AnimatedSectorFlag;

    public void Init(EFlagState state, SectorData sector, Action<IslandElement> onClick)
    {
        // Decided only here; SetState leaves it alone, so a later change from or to ComingSoon
        // wouldn't show or hide it.
        _fadeAndTextObject.SetActive(state != EFlagState.ComingSoon);
        SetState(state);
        Sector = sector;
        // Passes the element itself, so the handler sees the state at the time of the tap, not the
        // one given here.
        ButtonEventListener.SetFunctionToButton(_button, () => onClick(this));
    }

    public void SetState(EFlagState state)
    {
        CurrentState = state;
        var isCurrent = state == EFlagState.Current; // it shows the swords instead, with a background of their own
        _dot.SetActive(!isCurrent);
        _sign.Sprite = isCurrent ? _currentSign : _plainSign;
        _sectorNameLabel.Color = isCurrent ? _currentColor : Color.White;
        // The flag is left untouched, as the container with the name is hidden in this state.
        if (state == EFlagState.ComingSoon)
            return;
        _animatedCellFlag.SetState(state);
        if (isCurrent)
            _animatedCellFlag.Hide();
        else
            _animatedCellFlag.Show();
    }

    public void SetSectorName(string name) => Localization.Localize(_sectorNameLabel, name);
}

public sealed class AnimatedIslandFlag : SceneNode
{
    // From the blueprint.
    private AnimatedSectorFlag _sectorFlag = null!;
    private CanvasEffect _dotColorEffect = null!;

    public AnimatedSectorFlag AnimatedSectorFlag => _sectorFlag;

    public void Show() => _sectorFlag.Show();

    public void Hide() => _sectorFlag.Hide();

    public void SetState(EFlagState state)
    {
        // On for NotReached alone; reaching the sector turns it off.
        _dotColorEffect.Enabled = state == EFlagState.NotReached;
        _sectorFlag.SetState(state);
    }
}
