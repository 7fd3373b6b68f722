namespace Tactorix.Ui.Framework.Waiting;

/// <summary>One image of a spinner's ring.</summary>
public abstract class SpinnerImageBase : SceneNodeExt
{
    /// <summary>Which of the spinner's levels it shows.</summary>
    public int CurStep { get; private set; }

    public void SetStep(int stepNum, float alphaValue)
    {
        CurStep = stepNum;
        ApplyAlpha(alphaValue);
    }

    protected abstract void ApplyAlpha(float alpha);
}

public sealed class SpinnerImageWdgt : SpinnerImageBase
{
    private SpriteWidget Image = null!; // from the blueprint

    protected override void ApplyAlpha(float alpha) => Image.Alpha = alpha;
}

public sealed class SpinnerImageCnvs : SpinnerImageBase
{
    private CanvasImage image = null!; // from the blueprint

    protected override void ApplyAlpha(float alpha) => image.Color = image.Color.WithAlpha(alpha);
}
