namespace Tactorix.Ui.Framework.Buttons;

/// <summary>What every button answers a press with.</summary>
internal static class ClickSound
{
    public static void Play()
    {
        // TODO: a beginning: the sound library is not there yet.
    }
}
