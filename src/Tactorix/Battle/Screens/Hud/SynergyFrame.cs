using System.Numerics;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View;
using Tactorix.Battle.View.Effects;
using Tactorix.Match;
using Tactorix.Ui.Effects.Trails;
using Tactorix.Ui.Framework.Lists;

namespace Tactorix.Battle.Screens.Hud;

/// <summary>The synergies of one army, active ones first. Trails from its units announce a synergy that is activated or improved.</summary>
public sealed class SynergyFrame : SceneNode, ILockableVisual
{
    private const string TrailPresetName = "synergy";
    private const int LevelToAutoShowSynergyHint = 1;
    private const float Gap = 3;

    // From the blueprint: at least one element, of which further ones are copies.
    public List<SynergyElement> synergyElements = [];
    public WarlordSynergyElement warlordSynergyElement = null!;
    private Transform synergiesItemsParent = null!;

    /// <summary>The left edge of the board's half that is empty outside the battles.</summary>
    private RectTransform? freeHalf;

    private RectTransform? panelBelow;

    private readonly Action _updateState;
    private SynergyEffectController _synergyEffectController = new();
    private ISynergyController? _synergyController;
    private IModeDataProvider _modeDataProvider = null!; // these are set by Init
    private ITurnController _turnController = null!;
    private TrailAnimation? _trailAnimation;
    private List<SynergyExportData> _synergies = [];
    private List<SynergyExportData>? _lastActiveSynergies;
    private ArmySide _armySide;
    private bool _needToUpdateSynergies, _locked;
    private float _arrangedHeight;

    public SynergyFrame() => _updateState = UpdateState;

    private PhaseType? Phase => _turnController.GetCurrentPhase()?.PhaseType;

    /// <summary>
    /// The room above the panel, and the width that is left beside it for what finds no place there. A list that passes beside the
    /// panel, as in a wide window, has all its room.
    /// </summary>
    private (Vector2 Above, float Beside) Room
    {
        get
        {
            var own = (RectTransform)Transform;
            var all = own.Rect.Size;
            if (panelBelow.Live() is not { } panel)
                return (all, all.X);
            var bottomLeft = own.ToLocal(panel.ToWorld(new(panel.Rect.Min, 0)));
            var topRight = own.ToLocal(panel.ToWorld(new(panel.Rect.Max, 0)));
            if (bottomLeft.X > own.Rect.Max.X || topRight.X < own.Rect.Min.X)
                return (all, all.X);
            var beside = bottomLeft.X - Gap - own.Rect.Min.X;
            return (all with { Y = own.Rect.Max.Y - topRight.Y }, beside > 0 ? beside : all.X);
        }
    }

    public void Init(
        ISynergyController synergyController, IParticipant participant, ITurnController turnController, IModeDataProvider modeDataProvider)
    {
        _modeDataProvider = modeDataProvider;
        _turnController = turnController;
        _locked = false;
        _armySide = participant.IsLocal ? ArmySide.Left : ArmySide.Right;
        _synergyEffectController = new();
        _trailAnimation ??= new(TrailPresetName, 3);
        Follow(synergyController);
        ShowWarlord(modeDataProvider.IncludeWarlordSkills ? participant.GetInfo()?.GetWarlordStaticData()?.Id : null);
        UpdateState();
    }

    /// <summary>Locks the list while the board is cleared and rebuilt, since the army does not change.</summary>
    public void SetLockedByAnimation(bool locked)
    {
        _locked = locked;
        if (_synergyController != null)
            UpdateState();
    }

    /// <summary>Returns whether a world position of the window camera is inside this frame.</summary>
    public bool SafeCollidedForBehaviour(Vector3 globalPos)
    {
        if (warlordSynergyElement.Owner.ActiveInHierarchy && warlordSynergyElement.Collided(globalPos))
            return true;
        foreach (var element in synergyElements)
        {
            if (element.Owner.ActiveInHierarchy && element.Collided(globalPos))
                return true;
        }
        return false;
    }

    /// <summary>Announces changes once per frame, however often the synergies were counted.</summary>
    protected override void OnLateFrame()
    {
        if (_arrangedHeight != Room.Above.Y)
            Arrange();
        if (!_needToUpdateSynergies)
            return;
        _needToUpdateSynergies = false;
        var isFirst = true;
        foreach (var synergy in _synergies)
        {
            if (Phase == PhaseType.Prepare)
                _synergyEffectController.UpdatePopUpSynergies(synergy, _synergyController!.GetFieldController(), _armySide);
            if (synergy is not { active: true, locked: false }
                || Level(synergy) <= Level(_lastActiveSynergies?.Find(last => last.synergy == synergy.synergy)))
                continue;
            CelebrateSoon(synergy, showHint: isFirst);
            isFirst = false;
        }
        // A match that is joined again during a battle has an empty board until it is over, but the army has lost nothing.
        if (_synergies.Count > 0 || Phase is not (PhaseType.BattleStartGap or PhaseType.Battle))
            _lastActiveSynergies = _synergies;
    }

    protected override void OnDestroyed() => Follow(null);

    private static int Level(SynergyExportData? data) => data == null ? 0 : data.activeElements.DefaultIfEmpty().Max();

    private void Follow(ISynergyController? controller)
    {
        if (_synergyController != null)
            _synergyController.OnUpdated -= _updateState;
        _synergyController = controller;
        if (controller != null)
            controller.OnUpdated += _updateState;
    }

    /// <summary>Shows the synergy of a warlord, if it has one.</summary>
    private void ShowWarlord(string? warlordId)
    {
        var data = warlordId == null ? null : WarlordSynergyDataHelper.GetWarlordSynergyDataById(warlordId);
        warlordSynergyElement.Owner.SetActive(data != null);
        if (data == null)
            return;
        warlordSynergyElement.Init(_synergyController, _synergyEffectController, data, _armySide);
        warlordSynergyElement.SetSynergyColor(true);
    }

    private void UpdateState()
    {
        if (_locked)
            return;
        _synergies =
        [
            .. _synergyController!.GetData(_armySide)
                .OrderByDescending(synergy => synergy.active)
                .ThenByDescending(synergy => synergy.locked)
                .ThenBy(synergy => synergy.nextCount - synergy.unitCount),
        ];
        synergyElements.GrowTo(_synergies.Count, synergiesItemsParent)
            .Fill(_synergies, (element, synergy) => element.InitBattleSynergy(synergy, _synergyController, _armySide));
        Arrange();
        _needToUpdateSynergies = true;
    }

    /// <summary>
    /// Arranges the synergies, each in a row with its name. If there are not enough rows, the last ones share a row in pairs.
    /// </summary>
    private void Arrange()
    {
        var (room, beside) = Room;
        _arrangedHeight = room.Y;
        var step = ((RectTransform)warlordSynergyElement.Transform).Rect.Size.Y + Gap;
        var first = warlordSynergyElement.Owner.ActiveSelf ? 1 : 0;
        var rows = (int)(room.Y / step) - first;
        var named = Math.Clamp(2 * rows - _synergies.Count, 0, _synergies.Count);
        for (var i = 0; i < _synergies.Count; i++)
        {
            var (row, column) = i < named ? (i, 0) : (named + (i - named) / 2, (i - named) % 2);
            var width = i < named ? room.X : ((row < rows ? room.X : beside) - Gap) / 2;
            synergyElements[i].Place(new(column * (width + Gap), -(first + row) * step), new(width, step - Gap), withName: i < named);
        }
    }

    private void CelebrateSoon(SynergyExportData data, bool showHint) => Initializer.WaitForOneFrame(() => Celebrate(data, showHint));

    private void Celebrate(SynergyExportData data, bool showHint)
    {
        if (this == null || synergyElements.Find(candidate => candidate.Data?.synergy == data.synergy).Live() is not { } element)
            return;
        var starts = new List<Vector3>();
        foreach (var unit in _synergyController!.GetFieldController().GetAllUnits())
        {
            if (unit.GetSide() == _armySide && FightUtils.IsFitForSynergy(unit, data.synergy) && unit.GetAnimator() is { } picture)
                starts.Add(picture.center);
        }
        if (starts.Count > 0)
            _trailAnimation!.Animate(starts, element.trailEffectEndPoint.Position, Transform.Parent!).Done(() =>
            {
                if (element != null)
                    element.AnimateActivateSynergy();
            });
        if (showHint && _modeDataProvider.IncludeSynergyHintAutoShow && data.ActiveLevel == LevelToAutoShowSynergyHint
            && Phase != PhaseType.Battle) // its beginning closes the tooltips, so one that comes a frame too late doesn't open
            element.ForceShowHint(_modeDataProvider.ShowOpponentUnits ? null : freeHalf.Live());
    }
}
