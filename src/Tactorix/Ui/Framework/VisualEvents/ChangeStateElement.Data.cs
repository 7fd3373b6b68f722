using System.Numerics;

namespace Tactorix.Ui.Framework.VisualEvents;

public partial class ChangeStateElement
{
    /// <summary>One event, and the element's look while it is on.</summary>
    public sealed record Data
    {
        public ChangeStateEvent eventToRecieve { get; set; }
        public ChangeStateAction changeStateAction { get; set; }
        public Color stateColor { get; set; } = Color.White;
        public float stateColorTint { get; set; }
        public Vector3 statePositionShift { get; set; }
        public Vector3 stateScaleMult { get; set; } = new(0.95f);
        public Vector2 stateWidgetSizeMult { get; set; } = new(0.95f);
        public bool stateActive { get; set; }

        /// <summary>Whether the element shows while the event is off. Of several records only the element's own counts.</summary>
        public bool normalActive { get; set; }

        public int stateDepthShift { get; set; }
        public string stateSprite { get; set; } = "";

        /// <summary>Seconds in which the scale changes; the rest changes at once.</summary>
        public float durationAnim { get; set; }
    }

    // The element's own record is set directly in its blueprint: <node type="ChangeStateElement" eventToRecieve="…" stateSprite="…"/>.
    public ChangeStateEvent eventToRecieve { get => _own.eventToRecieve; set => _own.eventToRecieve = value; }
    public ChangeStateAction changeStateAction { get => _own.changeStateAction; set => _own.changeStateAction = value; }
    public Color stateColor { get => _own.stateColor; set => _own.stateColor = value; }
    public float stateColorTint { get => _own.stateColorTint; set => _own.stateColorTint = value; }
    public Vector3 statePositionShift { get => _own.statePositionShift; set => _own.statePositionShift = value; }
    public Vector3 stateScaleMult { get => _own.stateScaleMult; set => _own.stateScaleMult = value; }
    public Vector2 stateWidgetSizeMult { get => _own.stateWidgetSizeMult; set => _own.stateWidgetSizeMult = value; }
    public bool stateActive { get => _own.stateActive; set => _own.stateActive = value; }
    public bool normalActive { get => _own.normalActive; set => _own.normalActive = value; }
    public int stateDepthShift { get => _own.stateDepthShift; set => _own.stateDepthShift = value; }
    public string stateSprite { get => _own.stateSprite; set => _own.stateSprite = value; }
    public float durationAnim { get => _own.durationAnim; set => _own.durationAnim = value; }

    public Data GetData() => _own with { };

    public void SetData(Data data) => _own = data with { };
}
