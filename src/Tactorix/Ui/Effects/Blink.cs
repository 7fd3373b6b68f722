using Enginekit;

namespace Tactorix.Ui.Effects;

/// <summary>Closes a figure's eyes for a moment, every few seconds.</summary>
public sealed class Blink : SceneNode
{
    private const float Closed = 0.13f;

    private SceneItem _open = null!; // filled from the blueprint
    private SceneItem _shut = null!;
    private float _next = 2;

    protected override void OnFrame()
    {
        var shut = Time.Now >= _next;
        if (shut && Time.Now >= _next + Closed)
        {
            _next = Time.Now + EngineRandom.Float(3, 5);
            shut = false;
        }
        _open.SetActive(!shut);
        _shut.SetActive(shut);
    }
}
