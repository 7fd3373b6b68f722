namespace Tactorix.Ui.Framework.Motion;

/// <summary>How long a tween takes and how it runs. Blueprints fill it.</summary>
public class TweenSettings
{
    public float time { get; set; } = 1;
    public Ease ease { get; set; } = Ease.Linear;
    public float delay { get; set; }

    public float AllDuration => time + delay;
}
