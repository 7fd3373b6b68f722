using System.Numerics;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Meta.Tutorial.Film;

/// <summary>Puts the button where the screen's shape has room for it.</summary>
public sealed class SkipVideoButtonReposition : SceneNode
{
    // From the blueprint: a place for each shape.
    private Vector3 _4x3Pos, _16x10Pos, _16x9Pos, _24x11Pos, _21x9Pos;

    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame()
    {
        var ratio = (float)Screen.Width / Screen.Height;
        Transform.LocalPosition = Transform.LocalPosition with
        {
            X = GetValueByScreenRatioAverage(ratio, new(_4x3Pos.X, _16x10Pos.X, _16x9Pos.X, _24x11Pos.X, _21x9Pos.X)),
            Y = GetValueByScreenRatioAverage(ratio, new(_4x3Pos.Y, _16x10Pos.Y, _16x9Pos.Y, _24x11Pos.Y, _21x9Pos.Y)),
        };
    }
}
