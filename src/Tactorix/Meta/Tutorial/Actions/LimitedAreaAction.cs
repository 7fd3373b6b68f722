using System.Numerics;
using Tactorix.Battle.View.Gestures;
using Tactorix.Meta.Tutorial.Elements;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Meta.Tutorial.Actions;

/// <summary>Limits presses, on buttons and on the board, to one item; to several when a step has several of these actions.</summary>
public sealed class LimitedAreaAction(string attributes)
    : TutorialAction<LimitedAreaAction.Attributes>(TutorialActionType.LimitedArea, attributes)
{
    private DynamicRectArea? _buttonArea;
    private ScreenBoundsCollider? _boardArea;

    public sealed class Attributes
    {
        public ObjectRelativePosition RelativePosition { get; set; } = new();
        public Margin? Gap { get; set; }
    }

    public override void Execute()
    {
        var target = new TutorialTarget(Data.RelativePosition, Data.Gap, "Tutorial_LimitedAreaAction");
        if (!target.IsKnown)
            return;
        RaycastMask.AddValidArea(_buttonArea = new(() => target.Box() ?? Everywhere));
        MonsterActionListener.RegisterAllowedArea(_boardArea = new(() => target.BoxOnScreen() ?? Everywhere));
    }

    public override void Dispose()
    {
        if (_buttonArea != null)
            RaycastMask.RemoveValidArea(_buttonArea);
        if (_boardArea != null)
            MonsterActionListener.UnregisterAllowedArea(_boardArea);
        _buttonArea = null;
        _boardArea = null;
    }

    /// <summary>Without its target the limit would leave the player nothing to press.</summary>
    private static Bounds Everywhere => new(Vector3.Zero, new(1e9f));
}
