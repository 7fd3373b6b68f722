using Tactorix.Assets.Sounds.Library;

namespace Tactorix.Ui.Framework.SmallControls;

/// <summary>Lets the slider on its item tick with every tenth of its way. A jump across most of it is silent.</summary>
public sealed class UISliderSound : SceneNodeExt
{
    private WidgetSlider slider = null!;
    private float prevValue = 1;

    protected override void OnStarted()
    {
        slider = Get<WidgetSlider>()!;
        slider.OnChange += Tick;
        prevValue = slider.Value;
    }

    private void Tick()
    {
        if (MathF.Abs(prevValue - slider.Value) is not (> 0.1f and < 0.8f))
            return;
        prevValue = slider.Value;
        AudioLibrary.GameUiSounds.ProgressBar();
    }
}

/// <summary>Plays ticks for a bar on a canvas, whose owner passes each value.</summary>
public sealed class UISliderSoundCNVS
{
    private float prevValue = 1;

    public void TryPlaySound(float currentValue)
    {
        if (MathF.Abs(prevValue - currentValue) <= 0.001f)
            return;
        prevValue = currentValue;
        AudioLibrary.GameUiSounds.ProgressBar();
    }
}
