namespace Tactorix.Ui.Framework.VisualEvents;

/// <summary>The property that a <see cref="ChangeStateElement"/> changes. Blueprints name them.</summary>
public enum ChangeStateAction
{
    Color = 0,
    ColorTint = 1,
    LocalPosition = 2,
    LocalScale = 3,
    Sprite = 4,
    OnOff = 5,
    Depth = 6,
    WidgetSize = 7,
    GradientTopColor = 8,
    GradientBottomColor = 9,
    EffectColor = 10,
}
