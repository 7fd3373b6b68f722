using System.Numerics;
using Tactorix.Battle.View.Gestures;
using Tactorix.Config.GameConstants;
using Tactorix.Ui.Framework.Layout;

namespace Tactorix.Meta.Hub.Castle;

/// <summary>Pans the camera along the castle, and keeps the buildings' locks and titles current.</summary>
public sealed class CastleBuildingsController3D : SceneNode
{
    private const float UnitsAcrossScreen = 10;
    private const float LeastRatio = 1.2f; // in higher windows the way doesn't grow: the island's picture would end

    // From the blueprint.
    private List<CastleButton3D> castleButtons = [];
    private float cameraLimitsStartValue = -2.5f, cameraLimitsShiftValue = 7;

    private CastleBehaviour3D? _castleBehaviour;
    private bool _isInitialized;
    private float _screenRatio;

    public Camera castleCamera { get; set; } = null!;

    /// <summary>The camera's lowest and highest x.</summary>
    public Vector2 cameraLimits { get; private set; }

    public void OnStart()
    {
        _screenRatio = ResizeUtils.GetScreenAspectRatio();
        var half = MathF.Max(0, cameraLimitsShiftValue / MathF.Max(_screenRatio, LeastRatio) - 1);
        cameraLimits = new(cameraLimitsStartValue - half, cameraLimitsStartValue + half);
    }

    public void InitAllBuildings()
    {
        castleButtons.ForEach(building => building.InitCastleItemOnMap());
        UpdateTitles();
        _isInitialized = true;
    }

    public void CheckInitialization()
    {
        if (!_isInitialized)
            InitAllBuildings();
    }

    /// <summary>A building that is open stays open.</summary>
    public void UpdateLockStates()
    {
        CheckInitialization();
        foreach (var building in castleButtons.Where(building => building.isLocked))
            building.UpdateCurrentLockState();
    }

    public void UpdateElements() => castleButtons.ForEach(building => building.UpdateCurrentLocalize());

    public void UpdateCamera() => TryMoveCamera(0);

    /// <param name="rawDelta">In widths of the screen.</param>
    public void TryMoveCamera(float rawDelta)
    {
        var place = castleCamera.Transform.LocalPosition;
        var x = place.X + Constants.android_map_drag_mult * rawDelta * UnitsAcrossScreen;
        castleCamera.Transform.LocalPosition = place with { X = Math.Clamp(x, cameraLimits.X, cameraLimits.Y) };
        UpdateTitles();
    }

    public void UpdateTitles()
    {
        foreach (var building in castleButtons)
            building.SetTitlePosition(castleCamera);
    }

    public void OnFocus() => MonsterActionListener.RegisterBehaviour(_castleBehaviour ??= new(castleButtons, this));

    public void OnUnfocus()
    {
        if (_castleBehaviour == null)
            return;
        MonsterActionListener.UnregisterBehaviour(_castleBehaviour);
        _castleBehaviour.LetGo();
    }

    protected override void OnLateFrame()
    {
        if (_screenRatio != ResizeUtils.GetScreenAspectRatio())
        {
            OnStart();
            UpdateCamera();
        }
        UpdateTitles(); // the camera's frame and the interface's scale follow the window, too
    }

    protected override void OnDestroyed() => OnUnfocus();
}
