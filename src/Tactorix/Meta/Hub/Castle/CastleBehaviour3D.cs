/*
 * Turns pointer actions into pans of the castle's camera and clicks on its buildings.
 * SignalAndObjectFitsBehaviour decides whether an action is taken and, for a click, also stores
 * the building that was hit; ProcessAction relies on that, so it has to come second. While a drag
 * lasts, OnDrag feeds the pointer's movement to the controller, and the last step of it becomes
 * the start of the glide.
 */
using System.Numerics;
using Tactorix.Battle.View.Gestures;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows.Covers;

namespace Tactorix.Meta.Hub.Castle;

/// <summary>Drags pan the castle, which glides on after them; taps go to its buildings.</summary>
public sealed class CastleBehaviour3D(IReadOnlyList<CastleButton3D> castleButtons, CastleBuildingsController3D controller)
    : MonsterActionCore
{
    private const int BuildingsMask = 1 << 20;
    private const float RayLength = 50, GlideSeconds = 0.5f;

    private CastleButton3D? _hitButton;
    private Tween? impulseTween;
    private bool _dragging;
    private float _pointerX, _impulse; // in widths of the screen

    public override Camera? Camera => controller.castleCamera;
    public override bool ConvertCoords => false;

    private static float PointerX => Input.Pointer.X / Screen.Width;

    /// <summary>The castle gets every press, even one that a button over it has handled.</summary>
    private static bool IsInterfaceInTheWay =>
        WidgetTools.Hovered != null || !ButtonListener.AllButtonsInteractive || FadeManager.FadeContinues || CloudsManager.CloudsContinues;

    public override bool SignalAndObjectFitsBehaviour(ActionType action, Vector3 coords) => action switch
    {
        ActionType.DragStarts => true,
        ActionType.DragEnds => _dragging,
        ActionType.Click => !IsInterfaceInTheWay && (_hitButton = BuildingAt(new(coords.X, coords.Y))) != null,
        _ => false,
    };

    public override void ProcessAction(ActionType action, Vector3 coords, bool forced)
    {
        // Any action taken stops the glide; otherwise it would go on moving the camera against a
        // new drag.
        impulseTween?.Kill();
        switch (action)
        {
            case ActionType.DragStarts:
                _pointerX = PointerX;
                _dragging = true;
                MonsterActionListener.SetStateDelegate(ListenerState.Dragging, OnDrag);
                break;
            case ActionType.DragEnds:
                LetGo();
                // The tweened value is a step, not a place: each update moves the camera by what
                // is left of the impulse, until it reaches 0.
                impulseTween = Tween.Float(() => _impulse, controller.TryMoveCamera, 0, GlideSeconds)
                    .SetEase(Ease.OutCirc)
                    .SetTarget(controller);
                break;
            case ActionType.Click:
                _hitButton.Live()?.OnBuildingButtonClick();
                _hitButton = null;
                break;
        }
    }

    /// <summary>Ends a drag that is under way.</summary>
    public void LetGo()
    {
        if (_dragging)
            MonsterActionListener.RemoveStateDelegate(ListenerState.Dragging);
        _dragging = false;
    }

    private CastleButton3D? BuildingAt(Vector2 pointer) =>
        Rays.Cast(controller.castleCamera.ScreenRay(pointer), RayLength, BuildingsMask, out var hit)
            ? castleButtons.FirstOrDefault(building => building.collideElement == hit.Collider)
            : null;

    private void OnDrag()
    {
        // Moving the pointer from 0.6 to 0.5 gives 0.1, so the camera goes right as the castle
        // follows the finger left.
        _impulse = _pointerX - PointerX;
        _pointerX = PointerX;
        controller.TryMoveCamera(_impulse);
    }
}
