using System.Numerics;

namespace Tactorix.Battle.View.Units;

// While a unit is dragged, its body hangs and swings. The shadow stays on the ground, where the unit would be dropped.
public sealed partial class BattleUnitAnimator
{
    private const float CarryHeight = 20, Scruff = 0.8f; // as a part of the figure's height
    private const float DegreesPerSpeed = 0.035f, WidestSwing = 32, Stiffness = 110, Damping = 8;
    private const float LiftTime = 0.08f, LongestStep = 1 / 60f;
    private const int CarriedDepth = 40; // above board and hand

    private bool _isCarried;
    private float _lift, _swing, _swingSpeed, _lastX;
    private int _restingDepth;

    /// <summary>Lifts the unit, or puts it down at its current position.</summary>
    public void SetCarried(bool carried)
    {
        if (carried && !_isCarried)
            _lastX = Transform.Position.X;
        _isCarried = carried;
        Transform.LocalScale = carried ? Vector3.One / Transform.Parent!.LossyScale : Vector3.One; // in the hand units are smaller
        mainPanel.Depth = carried ? CarriedDepth : _restingDepth;
    }

    private void Hang(float passed)
    {
        if (!_isCarried && _lift == 0 || passed <= 0)
            return;
        var speed = _isCarried ? (Transform.Position.X - _lastX) / passed : 0;
        _lastX = Transform.Position.X;
        var pull = Math.Clamp(-speed * DegreesPerSpeed, -WidestSwing, WidestSwing);
        for (var left = passed; left > 0; left -= LongestStep) // the spring would be unstable with long steps
        {
            var step = MathF.Min(left, LongestStep);
            _swingSpeed += (Stiffness * (pull - _swing) - Damping * _swingSpeed) * step;
            _swing += _swingSpeed * step;
        }
        _lift = Math.Clamp(_lift + (_isCarried ? passed : -passed) / LiftTime, 0, 1);
        if (_lift == 0)
        {
            _swing = 0;
            _swingSpeed = 0;
        }
        ShowHanging();
    }

    private void ShowHanging()
    {
        var lean = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(_swing * _lift));
        var scruff = new Vector3(0, _height * hangingContainer.LocalScale.Y * Scruff, 0);
        hangingContainer.LocalRotation = lean;
        hangingContainer.LocalPosition = scruff - Vector3.Transform(scruff, lean) + new Vector3(0, CarryHeight * _lift, 0);
        SetOverlayPosition();
    }
}
