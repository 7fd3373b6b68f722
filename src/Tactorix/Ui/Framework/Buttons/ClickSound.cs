using Tactorix.Assets.Sounds.Library;

namespace Tactorix.Ui.Framework.Buttons;

/// <summary>What every button answers a press with.</summary>
internal static class ClickSound
{
    public static void Play() => AudioLibrary.TechUiSounds.Click();
}
